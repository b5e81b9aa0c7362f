namespace Quillmarsh.Engine;

/// <summary>A named object of the scene tree, with a place in space and components that give it behaviour.</summary>
public sealed partial class Node : Entity
{
    /// <summary>Makes an empty active node below <paramref name="parent"/>, or at the root of the scene.</summary>
    public Node(string name = "node", Node? parent = null) : this(name, attach: true, parent)
    {
    }

    internal Node(string name, bool attach, Node? parent)
    {
        Name = name;
        if (attach)
            (parent ?? World.Root).Insert(this);
    }

    public string Name { get; set; }

    /// <summary>The drawing layer (see <see cref="Layers"/>) that decides which cameras show this node.</summary>
    public int Layer { get; set; }

    /// <summary>Gives this node and all below it, hidden ones included, the same layer.</summary>
    public void SetLayerInTree(int layer)
    {
        Layer = layer;
        foreach (var child in _children)
            child.SetLayerInTree(layer);
    }

    public override string ToString() => Name;
}
