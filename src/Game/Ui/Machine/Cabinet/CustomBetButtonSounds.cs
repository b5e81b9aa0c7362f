using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a bet button sound the higher, the higher the bet is to which it leads.</summary>
public sealed class CustomBetButtonSounds : Component
{
    /// <summary>The lowest bet's first.</summary>
    public SoundClip[] _clickSounds = [];

    /// <summary>After the highest bet the button leads to the lowest.</summary>
    public bool _cycling = true;
    public bool _decreasing;
    public bool _playSoundsWhenDisabled = true;

    private Button? _button;

    /// <summary>The number of the sound for a press at one of so many bets; it may lie outside the list.</summary>
    public int SoundFor(int betIndex, int bets)
    {
        var sounds = _clickSounds.Length;
        var highest = bets - 1;
        var next = betIndex == highest && _cycling ? 0 : Math.Clamp(betIndex + (_decreasing ? -1 : 1),
            0, Math.Max(highest, 0));
        if (sounds > bets)
            return next + sounds - bets;
        return sounds < bets && next >= sounds - 1 ? sounds - (next == highest ? 1 : 2) : next;
    }

    protected override void OnCreated() => _button = Get<Button>();

    // A disabled button tells of no press, so the finger is watched instead.
    protected override void OnUpdate()
    {
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began
                && (_button == null
                    ? Picking.Hits(Node, touch.Position)
                    : Picking.ControlAt(touch.Position) == _button))
                Play();
    }

    private void Play()
    {
        if (SlotMachine.instance is not { _isSpinning: false, _model: { } model }
            || model is { _IsFreeSpinningOrWonFreeSpins: true, _numFreeSpins: > 0 })
            return;
        if (_playSoundsWhenDisabled || _button?.Interactable != false)
            _clickSounds.ElementAtOrDefault(SoundFor(model._currentBetAmountIndex, model._betAmounts.Length)).Play();
    }
}
