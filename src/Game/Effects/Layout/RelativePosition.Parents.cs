using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class RelativePosition
{
    private readonly List<RelativePosition> _children = [];
    private Node? m_parentObject;
    private bool m_isRelative;

    /// <summary>Whether the parent object places this instead of the screen; a change forgets the parent.</summary>
    public bool _isRelative
    {
        get => m_isRelative;
        set
        {
            DeatachFromParent();
            m_parentObject = null;
            Set(ref m_isRelative, value);
        }
    }

    public Node? _parentObject
    {
        get => m_parentObject;
        set
        {
            DeatachFromParent();
            Set(ref m_parentObject, value);
            // A template fills the fields one by one; the tree is joined when it is complete.
            if (Node?.ActiveInTree == true)
                AttachToParent();
        }
    }

    /// <summary>Names what this one places, for the log.</summary>
    public string childrenDescription => $"Children: [{string.Join(", ", _children.Select(child => child.Name))}]";

    private RelativePosition? _parentRP =>
        m_isRelative && m_parentObject.Exists() ? m_parentObject.Require<RelativePosition>() : null;

    private bool _isChild => _parentRP != null;

    private void AttachToParent()
    {
        if (_parentRP is not { } parent || parent._children.Contains(this))
            return;
        if (parent != this && !DeepSearch(this, parent))
        {
            parent._children.Add(this);
            return;
        }
        Logger.LogError("RelativePosition.AttachToParent: cyclic graphs are not allowed!");
        m_parentObject = null;
        _isDirty = true;
    }

    private void DeatachFromParent()
    {
        if (m_isRelative && m_parentObject.Exists())
            m_parentObject.Get<RelativePosition>()?._children.Remove(this);
    }

    /// <summary>Whether the node hangs anywhere below the root.</summary>
    private static bool DeepSearch(RelativePosition root, RelativePosition node)
    {
        foreach (var child in root._children)
            if (child == node || DeepSearch(child, node))
                return true;
        return false;
    }
}
