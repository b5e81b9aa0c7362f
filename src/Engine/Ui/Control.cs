using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Something on the screen that the pointer can touch. The frontmost one under the pointer gets it.</summary>
public abstract class Control : Component
{
    private bool _interactable = true;

    /// <summary>A disabled control still covers what lies behind it.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value)
                return;
            _interactable = value;
            Refresh();
        }
    }

    /// <summary>Grows (or shrinks) the touched area beyond the node's box or hit area, on each side.</summary>
    public float TouchMargin;

    /// <summary>True while a finger that began here is down.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>True while the mouse is over it.</summary>
    public bool IsHovered { get; private set; }

    /// <summary>The control, its groups and its node all allow input.</summary>
    public bool AcceptsInput => IsLive && Interactable && PointerInput.GroupsAllow(Node);

    protected internal virtual void OnPointerDown(in Touch touch)
    {
    }

    /// <summary>
    /// The finger went up; <paramref name="inside"/> tells whether it still was over the control, and the control still
    /// reacts.
    /// </summary>
    protected internal virtual void OnPointerUp(in Touch touch, bool inside)
    {
    }

    /// <summary>The finger moved while it was down, by that much in world units.</summary>
    protected internal virtual void OnPointerDrag(in Touch touch, Vector2 moved)
    {
    }

    /// <summary>The press was taken over by a scroll view, or the control was hidden under the finger.</summary>
    protected internal virtual void OnPointerCancelled()
    {
    }

    /// <summary>A finger that had been dragging a scroll view was lifted over it.</summary>
    protected internal virtual void OnDropped(in Touch touch)
    {
    }

    protected internal virtual void OnHover(bool over)
    {
    }

    /// <summary>The wheel turned over it; true when it was used.</summary>
    protected internal virtual bool OnWheel(float steps) => false;

    /// <summary>True when drags that begin here may be taken by a scroll view above.</summary>
    protected internal virtual bool YieldsToScroll => true;

    /// <summary>Shows the present state. Called whenever it changes, and once at the start.</summary>
    protected virtual void ShowState()
    {
    }

    protected internal override void OnCreated() => ShowState();

    internal void SetPressed(bool pressed)
    {
        IsPressed = pressed;
        Refresh();
    }

    internal void SetHovered(bool hovered)
    {
        IsHovered = hovered;
        Refresh();
        OnHover(hovered);
    }

    /// <summary>Shows the state anew, unless the control is still being built.</summary>
    private protected void Refresh()
    {
        if (Has(ComponentState.Created) && !IsDestroyed)
            ShowState();
    }
}

/// <summary>Keeps the pointer from what lies behind it: the body of a window, a curtain.</summary>
public sealed class Blocker : Control;
