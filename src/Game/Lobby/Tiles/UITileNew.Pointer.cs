using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// How the card answers the pointer, and which gestures count as a click.
public partial class UITileNew
{
    private const float SHORTEST_DROP_SECONDS = 0.05f;

    /// <summary>The part that lifts under the pointer and gives under the finger.</summary>
    public Node _button = null!;

    /// <summary>The last press only stopped the lobby, which was rushing past.</summary>
    private bool _speedLocked;

    /// <summary>Where and when the present gesture began, if it began here.</summary>
    private (float X, double Time)? _press;

    protected override void OnPointerDown(in Touch touch)
    {
        _press = (Picking.WorldAt(_lobby.Node, touch.Position).X, Time.Now);
        _speedLocked = _lobby._speed > _lobby._movementSettings._thresholdForHighSpeedClicks;
        ShowState();
    }

    protected override void OnPointerUp(in Touch touch, bool inside)
    {
        _press = null;
        if (inside && !_speedLocked)
            OnPointerClick();
    }

    protected override void OnPointerCancelled()
    {
        if (IsLive)
            StartRoutine(ForgetPressAfterDrag());
    }

    // On wide screens, a finger that wobbled far enough to drag the lobby, but ended where it began, meant a click.
    protected override void OnDropped(in Touch touch)
    {
        if (_press is not { } press || !UILobby.IsWide || _speedLocked)
            return;
        _press = null;
        var way = Math.Abs(Picking.WorldAt(_lobby.Node, touch.Position).X - press.X);
        if (way < _lobby._movementSettings._thresholdForLowSpeedClicks && Time.Now - press.Time > SHORTEST_DROP_SECONDS)
            OnPointerClick();
    }

    protected override void ShowState()
    {
        var scale = 1f;
        var lift = 0;
        var seconds = 0.16f;
        if (IsEntering)
        {
            scale = 1.08f;
            lift = 8;
            seconds = 0.35f;
        }
        else if (IsPressed && !_speedLocked && !(_isLocked && GameSettings.instance._isPellham))
        {
            scale = Tag.IsOutOfReach ? 0.985f : 0.95f;
            seconds = 0.07f;
        }
        else if (IsHovered && !Tag.IsOutOfReach)
        {
            scale = 1.025f;
            lift = 5;
        }
        _button.ScaleTo(scale, seconds).Ease(IsEntering ? Ease.OutBack : Ease.OutCubic);
        _button.MoveLocalTo(new Vector3(0, lift, 0), seconds).Ease(Ease.OutCubic);
        // The card under the pointer lies in front of its neighbours.
        var order = _lobby.Node.Require<SortGroup>().Order;
        Node.Require<SortGroup>().Order = IsEntering || IsHovered ? order + 1 : order;
    }

    private IEnumerator ForgetPressAfterDrag()
    {
        do
            yield return null;
        while (_lobby._scrollRect.IsDragged);
        _press = null;
    }
}
