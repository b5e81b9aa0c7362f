using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class BonusWheel
{
    private const float WIND_UP_ANGLE = 9;
    private const float WIND_UP_TIME = 0.3f;
    private const float HURRIED_SPEED = 3;
    private const float SHORTEST_TICK = 0.06f;

    /// <summary>The share of a slice around its middle within which the pointer comes to rest.</summary>
    private const float LANDING_WIDTH = 0.5f;

    public float _spinTime = 5;
    public int _fullTurns = 4;

    /// <summary>Seconds for which a winning slice is shown before the next spin is offered.</summary>
    public float _timeBetweenSpins = 1.2f;

    /// <summary>The pointer at the top; each edge of a slice flicks it around its own place.</summary>
    public Node? _pointer;
    public float _pointerFlick = 16;

    /// <summary>Plays its clips "spin" and "win", where it has them.</summary>
    public Animator? _animator;
    public LightRig? _lights;
    public Particles? _winParticles;

    /// <summary>The wheel's own ticks; when empty, the game's usual ones play.</summary>
    public SoundClip[] _tickSounds = [];
    public SoundClip? _spinSound;

    /// <summary>The wheel's own sound of a win; when empty, the game's usual one plays.</summary>
    public SoundClip? _winSound;

    private int[] _winningSlices = [];
    private int _spinsDone;
    private double _winnings;
    private Routine? _spin;
    private Tween? _turning;
    private float _turn;
    private int _ticks;
    private double _lastTickTime;

    /// <summary>Raised when a spin begins.</summary>
    public event Action? OnSpinStart;

    /// <summary>Raised with the slice on which a spin has stopped.</summary>
    public event Action<BonusWheelSlice>? OnSpinComplete;

    /// <summary>Raised after the last spin with the sum of the values on which the wheel stopped.</summary>
    public event Action<double>? OnAllSpinsComplete;

    /// <summary>The wheel waits for the player.</summary>
    public bool CanSpin { get; private set; }

    /// <summary>The number of the slice under the pointer.</summary>
    public int SliceAtPointer => (int)MathF.Round((_disc!.LocalAngle % 360 + 360) / SliceAngle) % _slices.Length;

    /// <summary>Asks for one spin for each entry, which stops on the slice of that number.</summary>
    public void SetWinningSlice(int[] slices)
    {
        _winningSlices = [.. slices];
        _spinsDone = 0;
        _winnings = 0;
    }

    /// <summary>Spins to the next winning slice, if the wheel waits for that.</summary>
    [Bindable]
    public void Spin()
    {
        if (!CanSpin)
            return;
        HideSpinButton();
        _spin = StartRoutine(SpinTo(_winningSlices[_spinsDone]));
    }

    /// <summary>Spins a wheel that waits, and shortens the run of one that turns.</summary>
    [Bindable]
    public void SpinOrHurry()
    {
        if (CanSpin)
            Spin();
        else
            _turning?.Speed = HURRIED_SPEED;
    }

    private IEnumerator SpinTo(int index)
    {
        foreach (var slice in _slices)
            slice.ShowPlain();
        PlayClip("spin");
        _lights?.Run();
        StartSound(_spinSound, _spinTime);
        OnSpinStart.Raise();
        yield return Tweens.Number(this, _turn, _turn - WIND_UP_ANGLE, WIND_UP_TIME, SetTurn).Ease(Ease.OutSine);

        var place = index + ((float)Dice.Shared.NextDouble() - 0.5f) * LANDING_WIDTH;
        // One turn more, since the way back from the slice to the top is taken off.
        var end = (MathF.Ceiling(_turn / 360) + _fullTurns + 1) * 360 - place * SliceAngle;
        _turning = Tweens.Number(this, _turn, end, _spinTime, TurnPastPointer).Ease(Ease.OutCubic);
        yield return _turning;
        _turning = null;
        StopSound(0.3f);

        Celebrate(_slices[index]);
        _spinsDone++;
        if (_spinsDone < _winningSlices.Length)
        {
            yield return Wait.Seconds(_timeBetweenSpins);
            _spin = null;
            ShowSpinButton();
            yield break;
        }
        _spin = null;
        ReleaseBackKey();
        OnAllSpinsComplete.Raise(_winnings);
    }

    private void Celebrate(BonusWheelSlice winner)
    {
        _winnings += winner.Value;
        foreach (var slice in _slices)
            slice.ShowResult(slice == winner);
        PlayClip("win");
        _lights?.Flash();
        _winParticles?.Play();
        GlobalSounds.Play(sounds => _winSound ?? sounds._prizeWinSound);
        OnSpinComplete.Raise(winner);
    }

    // Degrees clockwise.
    private void SetTurn(float turn)
    {
        _turn = turn;
        _disc!.LocalAngle = -turn;
    }

    private void TurnPastPointer(float turn)
    {
        var passesEdge = MathF.Round(turn / SliceAngle) != MathF.Round(_turn / SliceAngle);
        SetTurn(turn);
        if (!passesEdge || Time.Now - _lastTickTime < SHORTEST_TICK)
            return;
        _lastTickTime = Time.Now;
        _pointer?.LocalAngle = _pointerFlick;
        _pointer?.TurnTo(0, 0.3f).Ease(Ease.OutBack);
        var usualTones = AudioPlayer.instance.OrNull()?._globalAudio?._prizeSpinnerTones;
        var tones = _tickSounds.Length > 0 ? _tickSounds : usualTones;
        if (tones?.Length > 0)
            tones[_ticks % tones.Length].Play();
        _ticks++;
    }

    private void PlayClip(string clip)
    {
        if (_animator?.Has(clip) == true)
            _animator.Play(clip, blend: 0.15f);
    }
}
