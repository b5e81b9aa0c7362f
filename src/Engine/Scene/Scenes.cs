namespace Quillmarsh.Engine;

/// <summary>Changing from one scene to another; a scene is a template whose children become root objects.</summary>
public static class Scenes
{
    private static HashSet<Node> _kept = [];

    /// <summary>Lets a root object survive scene changes.</summary>
    public static void Keep(Node node) => _kept.Add(node);

    /// <summary>Destroys the present scene, but for what is kept, and builds the named one.</summary>
    public static void Load(string template)
    {
        for (var i = World.Root.ChildCount - 1; i >= 0; i--)
        {
            var node = World.Root.Child(i);
            if (!_kept.Contains(node))
                node.DestroyNow();
        }
        Assets.Load<Template>(template)?.SpawnChildren();
    }

    /// <summary>As <see cref="Load"/>, but reads the scene's content first, over several frames.</summary>
    public static LoadOperation LoadAsync(string template) =>
        LoadOperation.Start<Template>(template, _ => Load(template));
}
