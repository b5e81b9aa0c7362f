using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

public sealed partial class Node
{
    private readonly List<Node> _children = [];

    /// <summary>The node above, or null for a node at the root of the scene.</summary>
    public Node? Parent => _parent?._isSceneRoot == true ? null : _parent;

    public int ChildCount => _children.Count;

    public ReadOnlySpan<Node> Children => CollectionsMarshal.AsSpan(_children);

    private Node? _parent;
    internal bool _isSceneRoot;

    /// <summary>As <see cref="Parent"/>, but the scene's root counts too.</summary>
    internal Node? TreeParent => _parent;

    public Node Child(int index) => _children[index];

    /// <summary>Place among the siblings; what comes later is drawn on top.</summary>
    public int SiblingIndex
    {
        get => _parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (_parent == null)
                return;
            _parent._children.Remove(this);
            _parent._children.Insert(Math.Clamp(value, 0, _parent._children.Count), this);
            _parent.Box?.MarkLayout();
            World.OrderChanged();
        }
    }

    /// <summary>
    /// Moves this node below another (null: the scene's root), keeping its place in the world or its local one.
    /// </summary>
    public void SetParent(Node? parent, bool keepWorldPlace = true)
    {
        var target = parent ?? World.Root;
        if (target == _parent || IsDestroyed)
            return;
        for (var above = target; above != null; above = above._parent)
            if (above == this)
                throw new InvalidOperationException($"{Name} cannot move below itself");

        var (position, rotation, scale) = keepWorldPlace ? (Position, Rotation, WorldScale) : default;
        _parent?._children.Remove(this);
        _parent?.Box?.MarkLayout();
        target.Insert(this);
        if (keepWorldPlace)
            SetWorldPlace(position, rotation, scale);
    }

    /// <summary>
    /// The first child with that name, or the node at that path of names ("panel/title"); hidden ones count.
    /// </summary>
    public Node? Find(string path)
    {
        var current = this;
        foreach (var part in path.Split('/'))
        {
            Node? next = null;
            foreach (var child in current!._children)
                if (child.Name == part)
                {
                    next = child;
                    break;
                }
            current = next;
            if (current == null)
                return null;
        }
        return current;
    }

    /// <summary>The first node with that name anywhere below, depth first.</summary>
    public Node? FindDeep(string name)
    {
        foreach (var child in _children)
        {
            if (child.Name == name)
                return child;
            if (child.FindDeep(name) is { } found)
                return found;
        }
        return null;
    }

    public bool IsBelow(Node ancestor)
    {
        for (var node = _parent; node != null; node = node._parent)
            if (node == ancestor)
                return true;
        return false;
    }

    internal void Insert(Node child)
    {
        child._parent = this;
        _children.Add(child);
        child.MarkPlace();
        Box?.MarkLayout();
        World.OrderChanged();
        child.RefreshActive();
    }

    internal void Detach()
    {
        _parent?._children.Remove(this);
        _parent?.Box?.MarkLayout();
        _parent = null;
        World.OrderChanged();
    }
}
