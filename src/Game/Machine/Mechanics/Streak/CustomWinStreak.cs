using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A stack of wilds on the start reel brings a re-spin, and each re-spin that wins adds a stack one reel to the left.
/// </summary>
public sealed class CustomWinStreak : CustomMechanics
{
    private const string SpecialStrips = "special_reel";

    /// <summary>Later re-spins are drawn from strips that differ from the normal ones in their weights alone.</summary>
    public bool _useSpecialReelStrips = true;

    /// <summary>Off, any win begins a streak and no stack is placed.</summary>
    public bool _useWildStacks = true;

    /// <summary>The stop at which a reel shows the whole stack.</summary>
    public int _wildStackReelPos;

    public int _startReelId = 4;
    public int _endReelId = 1;
    public bool _debugLogging;

    private bool _wasSpecialReels;

    /// <summary>No streak is running any more.</summary>
    public event Action? OnReset;

    /// <summary>The re-spin of the end reel has won.</summary>
    public event Action? OnMechanicComplete;

    /// <summary>The reel that the next board needs its stack on.</summary>
    public int _currentReel { get; private set; }

    /// <summary>The first re-spin, which needs no win, has been given.</summary>
    public bool _freebie { get; private set; }

    /// <summary>The current reel of the last board shows the whole stack.</summary>
    public bool HasStack => IsAtStack(_currentReel);

    private SymbolCollectionManagerModel Boards => _model._symbolCollectionManagerModel;
    private bool HasMoved => _currentReel < _startReelId;
    private bool IsFreebieDue => _useWildStacks && !_freebie;

    protected override void Init()
    {
        _model.OnBeforeFinalBoardGeneration += ChooseStrips;
        _model.OnBeforeSpinResultsCalculation += FinishBoard;
        _model.OnPostProcessSpinResults += GrantRespin;
        _model.OnEndOfSpin += MoveOn;
        Reset();
    }

    public override void Unload()
    {
        _model.OnBeforeFinalBoardGeneration -= ChooseStrips;
        _model.OnBeforeSpinResultsCalculation -= FinishBoard;
        _model.OnPostProcessSpinResults -= GrantRespin;
        _model.OnEndOfSpin -= MoveOn;
        Boards._useSpecialReels = false;
        Reset();
    }

    /// <summary>Ends the streak and frees every reel.</summary>
    public void Reset()
    {
        _freebie = false;
        _currentReel = _startReelId;
        Array.Clear(Boards._lockedReels);
        OnReset.Raise();
        if (_debugLogging)
            Logger.Log("Reset");
    }

    private void ChooseStrips()
    {
        if (!_useSpecialReelStrips)
            return;
        _wasSpecialReels = Boards._useSpecialReels;
        UseSpecialStrips(HasMoved);
    }

    private void FinishBoard()
    {
        if (_useWildStacks)
            PlaceStack();
        if (_useSpecialReelStrips)
            UseSpecialStrips(_wasSpecialReels);
    }

    private void PlaceStack()
    {
        if (HasMoved)
        {
            Boards.SetReelPositionAndGenerateFinalBoardSymbols(_currentReel, _wildStackReelPos);
            if (_debugLogging)
                Logger.Log("Force Wilds Reel: " + _currentReel);
        }
        // A stack further left would look like one that the streak has brought.
        for (var reel = 0; reel < _currentReel && HasStack; reel++)
        {
            if (!IsAtStack(reel))
                continue;
            Boards.RerollReel(reel, forceNew: true);
            if (_debugLogging)
                Logger.Log($"Rerolling Wild Stack _currentReel: {_currentReel} on reel: {reel} "
                    + $"from pos: {_wildStackReelPos} to {Boards._lastFinalBoardPositions[reel]}");
        }
    }

    private void GrantRespin(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        var goesOn = IsFreebieDue || (summary._totalPayout > 0 && _currentReel > _endReelId);
        if (!goesOn || (_useWildStacks && !HasStack))
            return;
        summary._specialSpins = 1;
        if (_model.IsEditingReels && _useSpecialReelStrips)
        {
            // Reels that are set by hand turn on the special strips from here on. Those keep their own places of the
            // reels, so the one with the stack is put to it there, too.
            UseSpecialStrips(use: true);
            Boards.SetReelPos(_currentReel, _wildStackReelPos, checkBlank: true);
        }
    }

    private void MoveOn()
    {
        var summary = _model._currentSpinResultSummary!;
        if (summary._specialSpins == 0)
        {
            if (_currentReel == _endReelId && summary._totalPayout > 0)
                OnMechanicComplete.Raise();
            Reset();
            return;
        }
        Boards._lockedReels[_currentReel] = true;
        if (_debugLogging)
            Logger.Log("Lock Reel: " + _currentReel);
        if (IsFreebieDue)
            _freebie = true;
        else
            _currentReel--;
    }

    private bool IsAtStack(int reel) => Boards._lastFinalBoardPositions[reel] == _wildStackReelPos;

    private void UseSpecialStrips(bool use)
    {
        Boards._useSpecialReels = use;
        if (use)
            Boards._specialReelsName = SpecialStrips;
    }
}
