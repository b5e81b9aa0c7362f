using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The button of every screen: it gives under the finger, clicks, and calls whoever it was wired to.</summary>
public partial class SpriteButton : Button
{
    public delegate void ButtonHandlerDelegate(SpriteButton source);

    /// <summary>False: a click still sounds and raises its events, but tells the target nothing.</summary>
    public bool _enabled = true;

    /// <summary>Once pressed, the finger may go anywhere and still clicks.</summary>
    public bool isDraggable;

    /// <summary>The button sounds when it is pressed, and a finger that slides onto it presses it too.</summary>
    public bool isSwipeButton;

    /// <summary>Whom a click calls, and by which operation.</summary>
    public Node? targetObject;
    public string messageName = "";

    /// <summary>The finger of the present or last press.</summary>
    public TouchPoint? _touch;

    private int _swipingFinger = -1;

    /// <summary>Raised by a click in place.</summary>
    public event ButtonHandlerDelegate? ButtonPressedEvent;

    /// <summary>Raised in every frame while the button is held.</summary>
    public event ButtonHandlerDelegate? ButtonAutoFireEvent;

    /// <summary>Raised when a finger comes onto the button, or comes back.</summary>
    public event ButtonHandlerDelegate? ButtonDownEvent;

    /// <summary>Raised when the finger is lifted or slides away.</summary>
    public event ButtonHandlerDelegate? ButtonUpEvent;

    public event Action? onEnableCallback;

    /// <summary>Forgets who follows the pressing, holding and letting go.</summary>
    public void ClearButtonEvents()
    {
        ButtonAutoFireEvent = null;
        ButtonDownEvent = null;
        ButtonUpEvent = null;
    }

    /// <summary>Sounds a click, in the editions whose buttons do.</summary>
    public void PlaySound()
    {
        if (GameSettings.instance?._isPellham == false)
            GlobalSounds.Play(sounds => sounds._uiButtonClick);
    }

    protected override void OnEnabled()
    {
        onEnableCallback.Raise();
        if (isSwipeButton)
            StartRoutine(WatchForSwipes());
    }

    protected override void OnDisabled() => EndGiving();

    protected override void OnPointerDown(in Touch touch)
    {
        _touch = new TouchPoint(touch.Position);
        if (isSwipeButton)
            PlaySound();
        base.OnPointerDown(touch);
        Tell(ButtonDownEvent);
        if (ButtonAutoFireEvent != null)
            StartRoutine(FireWhileHeld());
    }

    protected override void OnPointerDrag(in Touch touch, Vector2 moved)
    {
        _touch?.UpdatePosition(touch.Position);
        var wasOver = IsOver;
        base.OnPointerDrag(touch, moved);
        if (isDraggable || wasOver == IsOver)
            return;
        _touch?.phase = IsOver ? TouchPhase.Began : TouchPhase.Ended;
        if (IsOver && isSwipeButton)
            PlaySound();
        Tell(IsOver ? ButtonDownEvent : ButtonUpEvent);
        _touch?.phase = TouchPhase.Moved;
    }

    protected override void OnPointerUp(in Touch touch, bool inside)
    {
        if (isDraggable && AcceptsInput)
            inside = true;
        if (inside)
        {
            _touch?.phase = TouchPhase.Ended;
            if (!isSwipeButton)
                PlaySound();
            if (_enabled && messageName.Length > 0 && targetObject.Exists())
                targetObject.Send(messageName);
            Tell(ButtonUpEvent);
            Tell(ButtonPressedEvent);
        }
        base.OnPointerUp(touch, inside);
    }

    private void Tell(ButtonHandlerDelegate? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(this);
            }
            catch (Exception e)
            {
                Logger.LogException(e);
            }
        }
    }

    private IEnumerator FireWhileHeld()
    {
        while (IsPressed)
        {
            if (IsOver || isDraggable)
                Tell(ButtonAutoFireEvent);
            yield return null;
        }
    }

    // The finger belongs to whatever it touched first, so the press that it makes here is followed by hand.
    private IEnumerator WatchForSwipes()
    {
        while (true)
        {
            var held = false;
            foreach (var touch in Input.Touches)
            {
                if (touch.Finger == _swipingFinger)
                {
                    held = touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled);
                    if (touch.Phase == TouchPhase.Ended)
                        OnPointerUp(touch, AcceptsInput && Picking.Hits(Node, touch.Position));
                }
                else if (_swipingFinger < 0 && !IsPressed && touch.Phase == TouchPhase.Moved
                    && AcceptsInput && Picking.ControlAt(touch.Position) == this)
                {
                    _swipingFinger = touch.Finger;
                    held = true;
                    OnPointerDown(touch);
                }
            }
            if (!held)
                _swipingFinger = -1;
            yield return null;
        }
    }
}
