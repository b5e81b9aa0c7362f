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

    /// <summary>The last press came while the lobby was rushing past; it only stops it.</summary>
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

    // A finger that wobbled far enough to drag the lobby, but ended where it began, meant a click.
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
        var (scale, lift, seconds) = IsEntering ? (1.08f, 8, 0.35f)
            : IsPressed && !_speedLocked && !(_isLocked && GameSettings.instance._isPellham) ? (Tag.IsOutOfReach ? 0.985f : 0.95f, 0, 0.07f)
            : IsHovered && !Tag.IsOutOfReach ? (1.025f, 5, 0.16f)
            : (1f, 0, 0.16f);
        _button.ScaleTo(scale, seconds).Ease(IsEntering ? Ease.OutBack : Ease.OutCubic);
        _button.MoveLocalTo(new Vector3(0, lift, 0), seconds).Ease(Ease.OutCubic);
        Node.Require<SortGroup>().Order = _lobby.Node.Require<SortGroup>().Order + (IsEntering || IsHovered ? 1 : 0);
    }

    private IEnumerator ForgetPressAfterDrag()
    {
        do yield return null;
        while (_lobby._scrollRect.IsDragged);
        _press = null;
    }
}
