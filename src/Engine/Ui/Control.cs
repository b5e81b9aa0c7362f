using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Something on the screen that the pointer can touch. The frontmost one under the pointer gets it.</summary>
public abstract class Control : Component
{
    /// <summary>A disabled control still covers what lies behind it.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Grows (or shrinks) the touched area beyond the node's box or hit area, on each side.</summary>
    public float TouchMargin;

    /// <summary>True while a finger that began here is down.</summary>
    public bool IsPressed { get; internal set; }

    /// <summary>True while the mouse is over it.</summary>
    public bool IsHovered { get; internal set; }

    /// <summary>The control, its groups and its node all allow input.</summary>
    public bool AcceptsInput => IsLive && Interactable && PointerInput.GroupsAllow(Node);

    protected internal virtual void OnPointerDown(in Touch touch)
    {
    }

    /// <summary>The finger went up; <paramref name="inside"/> tells whether it still was over the control.</summary>
    protected internal virtual void OnPointerUp(in Touch touch, bool inside)
    {
    }

    /// <summary>The finger moved while it was down, by that much in world units.</summary>
    protected internal virtual void OnPointerDrag(in Touch touch, Vector2 moved)
    {
    }

    /// <summary>The press was taken over by a scroll view, or the control was disabled under the finger.</summary>
    protected internal virtual void OnPointerCancelled()
    {
    }

    protected internal virtual void OnHover(bool over)
    {
    }

    /// <summary>The wheel turned over it; true when it was used.</summary>
    protected internal virtual bool OnWheel(float steps) => false;

    /// <summary>True when drags that begin here may be taken by a scroll view above.</summary>
    protected internal virtual bool YieldsToScroll => true;
}
