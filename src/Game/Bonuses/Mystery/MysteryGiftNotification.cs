/*
 * Slides a panel in from the side, holds it and slides it out again. The resting place is read
 * once at creation, and each run of the routine works out its path from it. The caller sets the
 * level first, then runs the routine, which switches the node on and off itself.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A note at the screen's edge that names the level of the next mystery gift.</summary>
public sealed class MysteryGiftNotification : Component
{
    public Label _lvlText = null!;
    public Label _mainText = null!;
    public Node _rootPanel = null!;
    public float _offScreenXPos;
    public float _onScreenTime = 3;
    public float _showTime = 0.5f;
    public Ease _showEase = Ease.OutBack;
    public float _hideTime = 0.4f;
    public Ease _hideEase = Ease.InBack;

    private Vector2 _place;

    /// <summary>Fills the texts.</summary>
    public void SetLevel(int level)
    {
        _lvlText.Text = level.ToString();
        _mainText.Text = $"EARN A <color=#FFFFFF>MYSTERY GIFT</color>\nAT LEVEL {level}!";
    }

    /// <summary>Comes, stays a while and goes.</summary>
    public IEnumerator SlideInAndOut()
    {
        Node.Active = true;
        var box = _rootPanel.Box!;
        // Each run starts from the stored place, since the last one ended outside. The position is
        // read again after the next call, so a shift made there counts.
        box.AnchoredPosition = _place;
        TournamentGameUiPanel.KeepRowFree(_rootPanel, upwards: false);
        var outside = box.AnchoredPosition with { X = _offScreenXPos };
        box.AnchoredPosition = outside;
        GlobalSounds.Play(sounds => sounds._menuSlideOpenIn);
        // Only X moves: with a place of (0, 200) and an off-screen X of 600 the panel goes from
        // (600, 200) to (0, 200) and back.
        yield return _rootPanel.MoveAnchoredTo(outside with { X = _place.X }, _showTime).Ease(_showEase);
        yield return Wait.Seconds(_onScreenTime);
        yield return _rootPanel.MoveAnchoredTo(outside, _hideTime).Ease(_hideEase);
        Node.Active = false;
    }

    /// <summary>Opens the gift's window.</summary>
    [Bindable]
    public void OnButtonPressed() => UiManager.instance.OrNull()?.MysteryGiftButtonPressed();

    protected override void OnCreated()
    {
        var height = GameSettings.instance._mysteryGiftSliderYPos;
        // Zero keeps the height from the layout. Another value must be applied before the place is
        // read below, or the slide would return to the old height.
        if (height != 0)
            _rootPanel.Position = _rootPanel.Position with { Y = height };
        _place = _rootPanel.Box!.AnchoredPosition;
    }
}
