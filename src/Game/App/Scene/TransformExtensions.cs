using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tells where in the scene a node lies.</summary>
public static class TransformExtensions
{
    /// <summary>The names from the top of the tree down to the node, for log lines.</summary>
    public static string GetFullHierarchyPath(this Node transform) =>
        transform.Parent is { } parent ? parent.GetFullHierarchyPath() + " - " + transform.Name : transform.Name;
}
