using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>The smallest rectangle that holds two others.</summary>
    public static Rect Union(Rect r1, Rect r2) => r1.Union(r2);

    /// <summary>The smallest rectangle that holds all of a list with at least one.</summary>
    public static Rect Union(List<Rect> rs) => rs.Aggregate((all, next) => all.Union(next));
}
