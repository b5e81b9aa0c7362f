using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Turns the stacks of a streak into one tall wild each, rolls the next one out, and lets the scenery take part.
/// </summary>
public sealed class WildStreakStacks : Component
{
    private const float UnrollTime = 0.3f, RollTime = 0.6f;

    /// <summary>The tall wild that moves over the turning reel until that has stopped behind it.</summary>
    public Template? _rolling;

    /// <summary>One sound for each stack in turn.</summary>
    public SoundClip[] _stackSounds = [];

    public SoundClip? _completeSound;

    /// <summary>Has the clips "go" and "stop".</summary>
    public Animator? _signal;

    public HueDrift? _sky;

    /// <summary>How far each further stack turns the sky's colours, in degrees.</summary>
    public float _huePerStack;

    /// <summary>How far free spins turn the sky's colours, in degrees.</summary>
    public float _hueInFreeSpins;

    /// <summary>Stands on the message line during a re-spin.</summary>
    public string _message = "";

    private SlotMachine _machine = null!;
    private CustomWinStreak? _streak;
    private Node? _roller;
    private int _newReel = -1;
    private int _stacks;
    private bool _isComplete;

    private static ReelManagerView Reels => ReelManagerView.instance!;

    protected override void OnCreated()
    {
        _machine = SlotMachine.instance!;
        _streak = _machine._model!.GetCustomMechanics<CustomWinStreak>();
        if (_streak == null)
            return;
        _streak.OnMechanicComplete += MarkComplete;
        _machine.OnSpinStart += RollOut;
        _machine.OnReelStop += Unroll;
        _machine.OnBeforeShowPaylineResults += EndOfBoard;
        _machine.OnAfterFreeSpinsSummary += EndOfFreeSpins;
    }

    protected override void OnDestroyed()
    {
        _streak?.OnMechanicComplete -= MarkComplete;
        _machine.OnSpinStart -= RollOut;
        _machine.OnReelStop -= Unroll;
        _machine.OnBeforeShowPaylineResults -= EndOfBoard;
        _machine.OnAfterFreeSpinsSummary -= EndOfFreeSpins;
    }

    private void MarkComplete() => _isComplete = true;

    // The rule moves on to its next reel as soon as the reels turn, so this is the last moment to ask it.
    private void RollOut()
    {
        var reel = _streak!._currentReel;
        _newReel = _streak.HasStack && !Reels._reels[reel].IsLocked() ? reel : -1;
        if (!_machine.IsSpecialSpinning())
            return;
        InformationMessages.instance.OrNull()?.DoShowMessage(_message, InformationMessages.TargetTextbox.YouWonX);
        if (_newReel < 0 || _rolling == null)
            return;
        _roller = _rolling.Spawn(Node);
        _roller.Position = MiddleOf(reel + 1);
        _roller.MoveTo(MiddleOf(reel), RollTime).Ease(Ease.InOutSine);
        AddStack();
    }

    private void Unroll(int reel)
    {
        if (reel != _newReel)
            return;
        var cells = Reels.GetSymbols(reel, includeExtra: false)!;
        var middle = cells[cells.Length / 2];
        middle.PlayExpandableSymbolAnim(cells.Length / 2, _roller.Exists() ? 0 : UnrollTime);
        foreach (var cell in cells)
            if (cell != middle)
                (cell as ReelSymbol2D)?.SetOverrideAnimation(middle);
        if (_roller.Exists())
            _roller.Destroy(0.1f);
        else
        {
            _signal?.Play("go");
            AddStack();
        }
    }

    private void AddStack()
    {
        _stackSounds.ElementAtOrDefault(_stacks).Play();
        _stacks++;
        // The machine counts as free spinning while the spin that wins it still turns; the sky must not tell so early.
        TurnSky(inFreeSpins: _machine._totalFreeSpins > 0 && _machine.IsFreeSpinning);
    }

    private void EndOfBoard()
    {
        if (_isComplete)
            _completeSound.Play();
        _isComplete = false;
        if (_stacks > 0 && _machine._model!._numSpecialSpins == 0)
        {
            _stacks = 0;
            _signal?.Play("stop");
        }
        TurnSky(_machine._model!._IsFreeSpinningOrWonFreeSpins);
    }

    private void EndOfFreeSpins(double payout) => TurnSky(inFreeSpins: false);

    private void TurnSky(bool inFreeSpins) =>
        _sky?.Hue = (inFreeSpins ? _hueInFreeSpins : 0) + Math.Max(_stacks - 1, 0) * _huePerStack;

    private Vector3 MiddleOf(int reel) => Reels._reels[reel].Node.Position with { Z = Node.Position.Z };
}
