namespace Quillmarsh.Engine;

/// <summary>A place that content comes from: the game's own packed folder, or an opened bundle.</summary>
public interface IContentSource
{
    /// <summary>Answers null when this source has no asset of that kind and name.</summary>
    object? Load(Type kind, string name);

    /// <summary>All names of a kind, for tests and tools.</summary>
    IEnumerable<string> Names(Type kind);
}
