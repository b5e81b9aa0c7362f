using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a bet button sound the higher, the higher the bet is to which it leads.</summary>
public sealed class CustomBetButtonSounds : Component
{
    /// <summary>The sounds from the lowest bet to the highest.</summary>
    public SoundClip[] _clickSounds = [];

    /// <summary>After the highest bet the button leads to the lowest.</summary>
    public bool _cycling = true;
    public bool _decreasing;
    public bool _playSoundsWhenDisabled = true;

    private Button? _button;

    /// <summary>The index of the sound for a press at one of the bets; it may lie outside the list.</summary>
    public int SoundFor(int betIndex, int bets)
    {
        var sounds = _clickSounds.Length;
        var highest = bets - 1;
        var startsOver = _cycling && betIndex == highest;
        var next = 0;
        if (!startsOver)
            next = Math.Clamp(_decreasing ? betIndex - 1 : betIndex + 1, 0, Math.Max(highest, 0));
        // With too many sounds the lowest ones are left out.
        if (sounds > bets)
            return next + sounds - bets;
        // With too few sounds the last one stays the highest bet's own.
        if (sounds < bets && next >= sounds - 1)
            return next == highest ? sounds - 1 : sounds - 2;
        return next;
    }

    protected override void OnCreated() => _button = Get<Button>();

    // A disabled button tells of no press, so the finger is watched instead.
    protected override void OnUpdate()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase != TouchPhase.Began)
                continue;
            var isHit = _button == null
                ? Picking.Hits(Node, touch.Position)
                : Picking.ControlAt(touch.Position) == _button;
            if (isHit)
                Play();
        }
    }

    private void Play()
    {
        var machine = SlotMachine.instance;
        var model = machine?._model;
        if (machine == null || model == null || machine._isSpinning)
            return;
        if (model._IsFreeSpinningOrWonFreeSpins && model._numFreeSpins > 0)
            return;
        if (_playSoundsWhenDisabled || _button?.Interactable != false)
            _clickSounds.ElementAtOrDefault(SoundFor(model._currentBetAmountIndex, model._betAmounts.Length)).Play();
    }
}
