using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The button of every screen: it gives under the finger, clicks, and calls whoever it was wired to.</summary>
public partial class SpriteButton : Button
{
    public delegate void ButtonHandlerDelegate(SpriteButton source);

    /// <summary>False: a click still sounds and raises its events, but tells the target nothing.</summary>
    public bool _enabled = true;

    /// <summary>The camera that shows it.</summary>
    public Camera? viewCamera;

    /// <summary>Keeps the press wherever the finger goes.</summary>
    public bool isDraggable;

    /// <summary>A finger that slides onto it presses it too.</summary>
    public bool isSwipeButton;

    public Node? targetObject;
    public string messageName = "";

    /// <summary>How far it shrinks under the finger when it has no drawing for that.</summary>
    public float targetScale = 0.95f;
    public bool doTargetPos;
    public Vector3 targetMovement;

    public event ButtonHandlerDelegate? ButtonPressedEvent;
    public event ButtonHandlerDelegate? ButtonAutoFireEvent;
    public event ButtonHandlerDelegate? ButtonDownEvent;
    public event ButtonHandlerDelegate? ButtonUpEvent;
    public event Action? onEnableCallback;

    public void ClearButtonEvents() => ButtonAutoFireEvent = ButtonDownEvent = ButtonUpEvent = null;

    public void PlaySound()
    {
    }

    private void KeepEvents() => _ = (ButtonPressedEvent, ButtonAutoFireEvent, ButtonDownEvent, ButtonUpEvent, onEnableCallback);
}
