using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Places something by the edges of the screen or of something else.</summary>
public partial class RelativePosition : Component
{
    private Vector2 m_anchor;
    private Vector3 m_position;
    private Vector2 m_contentAnchor;
    private Vector2 m_screenDeltaMultiplier;
    private bool m_respectContent;
    private bool m_respectChildrenContent;
    private bool _isDirty = true;

    /// <summary>The point of the screen, or of the parent's content, as a share of its size.</summary>
    public Vector2 _anchor { get => m_anchor; set => Set(ref m_anchor, value); }

    /// <summary>The distance from the point that <see cref="_anchor"/> names.</summary>
    public Vector3 _position { get => m_position; set => Set(ref m_position, value); }

    /// <summary>The point of the own content that lies on the anchor, as a share of its size.</summary>
    public Vector2 _contentAnchor { get => m_contentAnchor; set => Set(ref m_contentAnchor, value); }

    /// <summary>The share of the extra screen size that is added to the place.</summary>
    public Vector2 _screenDeltaMultiplier
    {
        get => m_screenDeltaMultiplier;
        set => Set(ref m_screenDeltaMultiplier, value);
    }

    /// <summary>Places the content by its <see cref="_contentAnchor"/>; otherwise the node itself.</summary>
    public bool _respectContent { get => m_respectContent; set => Set(ref m_respectContent, value); }

    /// <summary>The content reaches as far as that of the children.</summary>
    public bool _respectChildrenContent
    {
        get => m_respectChildrenContent;
        set => Set(ref m_respectChildrenContent, value);
    }

    /// <summary>False leaves this one where it is and places only the children.</summary>
    public bool _doUpdate = true;

    protected override void OnCreated()
    {
        AttachToParent();
        FlexibleUICamera._onCameraUpdate += UpdateAllNodes;
        UpdateAllNodes();
    }

    protected override void OnUpdate()
    {
        if (_isDirty)
            UpdateValues();
    }

    protected override void OnDestroyed()
    {
        FlexibleUICamera._onCameraUpdate -= UpdateAllNodes;
        DeatachFromParent();
        m_parentObject = null;
        foreach (var child in _children.ToArray())
            child._isRelative = false;
    }

    /// <summary>Places the node now, and with it whatever its place decides.</summary>
    public void UpdateValues()
    {
        UpdateAsParent();
        // Its own size may have moved the parent.
        if (_isChild && _parentRP!.m_respectChildrenContent)
            _parentRP.UpdateValues();
    }

    /// <summary>Places this one with all that hangs on it; a child waits for its parent to do so.</summary>
    private void UpdateAllNodes()
    {
        if (!_isChild)
            UpdateAsParent();
    }

    /// <summary>Places this one, and then its children.</summary>
    private void UpdateAsParent()
    {
        if (FlexibleUICamera._camera is not { } camera)
            return;
        if (_doUpdate)
        {
            Node.Position = Place(camera);
            _isDirty = false;
        }
        foreach (var child in _children)
            child.UpdateAsParent();
    }

    private Vector3 Place(Camera camera)
    {
        var anchorPlace = _isChild
            ? PlaceInParent()
            : new Vector3(camera.WorldRect.Min + m_anchor * camera.WorldRect.Size, 0);
        var place = m_position + anchorPlace;
        var extra = FlexibleUICamera.Extra(camera) * m_screenDeltaMultiplier;
        if (m_respectContent)
        {
            var (anchor, size) = MeasureContent();
            place += new Vector3((anchor - m_contentAnchor) * size, 0);
            // A node at the content's lower left corner stays, one at the opposite corner moves by all of it.
            extra *= anchor;
        }
        return place + new Vector3(extra, 0);
    }

    private Vector3 PlaceInParent()
    {
        var parent = m_parentObject!;
        if (parent.Get<SizedObject>() is not { } content)
            return parent.Position;
        content.UpdateValues();
        var size = content._dimensions * new Vector2(parent.LocalScale.X, parent.LocalScale.Y);
        return parent.Position + new Vector3((m_anchor - content._anchor) * size, 0);
    }

    private (Vector2 Anchor, Vector2 Size) MeasureContent()
    {
        var content = Node.Require<SizedObject>();
        content.UpdateValues();
        if (!m_respectChildrenContent || _children.Count == 0)
            return (content._anchor, content._dimensions);
        var own = content.GetRect();
        var all = own;
        foreach (var child in _children)
            if (child.m_respectContent)
                all = all.Union(child.Node.Require<SizedObject>().GetRect());
        var nodePlace = content._anchor * own.Size + own.Min;
        var anchor = (nodePlace - all.Min) / all.Size;
        return (anchor, all.Size);
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        _isDirty = true;
    }
}
