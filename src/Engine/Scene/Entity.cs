using System.Diagnostics.CodeAnalysis;

namespace Quillmarsh.Engine;

/// <summary>Anything that can be destroyed while others still hold it: nodes and components.</summary>
public abstract class Entity
{
    /// <summary>
    /// True once destruction has taken effect. Callers ask <see cref="EntityExtensions.Exists"/> instead.
    /// </summary>
    public bool IsDestroyed { get; internal set; }
}

public static class EntityExtensions
{
    /// <summary>The one test for "still there": false for null and for what has been destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Entity? entity) => entity is { IsDestroyed: false };

    /// <summary>Turns a destroyed reference into null, for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNull<T>(this T? entity) where T : Entity => entity.Exists() ? entity : null;
}
