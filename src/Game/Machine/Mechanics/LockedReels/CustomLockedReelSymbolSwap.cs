/*
 * Turns one reel of a generated board wild and keeps such reels locked through the spins that
 * follow. Swap runs after a board is generated: it fills the locked reels again, then picks one
 * more, from the server's stops or by chance. ReportFullReel finds a newly covered reel and notes
 * its number in the summary. At the end of the spin LockOrRelease reads that note and sets the
 * lock, or clears all locks. The flags in the board model carry the state from spin to spin, so
 * the handlers depend on running in that order.
 */
namespace Quillmarsh.Game;

/// <summary>
/// A capsule may open and fill its reel with wilds. The reel then stays for a free re-spin of the others.
/// </summary>
public sealed class CustomLockedReelSymbolSwap : CustomMechanics
{
    public const string MECHANIC_DATA_KEY = "newlyLocked";

    // Boxed once, since a search tries thousands of boards.
    private static readonly object[] _reelNumbers = [.. Enumerable.Range(0, SlotMachineModel.MAX_REELS)];

    /// <summary>The symbols that are capsules.</summary>
    public List<SymbolValue> _symbolsToSwap = [];
    public SymbolValue _symbolToSwapTo;

    /// <summary>The reel that is swapped in the spin, or -1.</summary>
    public int _swapReel { get; private set; } = -1;

    /// <summary>The row of its capsule, or -1.</summary>
    public int _swapSymbol { get; private set; } = -1;

    /// <summary>The spin has locked no new reel, so all are free again.</summary>
    public bool _doneRespinning { get; private set; }

    public Symbol? _replacementSymbol { get; private set; }

    private SymbolCollectionManagerModel Boards => _model._symbolCollectionManagerModel;

    protected override void Init()
    {
        _replacementSymbol = Boards.GetSymbolForSymbolId(_symbolToSwapTo);
        Boards.OnAfterBoardGeneration += Swap;
        _model.OnPostProcessSpinResults += ReportFullReel;
        _model.OnEndOfSpin += LockOrRelease;
        // The flags live in the board model, not here. One left standing would make Swap fill its
        // reel in the first spin, so they are cleared now and again in Unload.
        Array.Clear(Boards._lockedReels);
        _swapReel = -1;
        _swapSymbol = -1;
    }

    public override void Unload()
    {
        Boards.OnAfterBoardGeneration -= Swap;
        _model.OnPostProcessSpinResults -= ReportFullReel;
        _model.OnEndOfSpin -= LockOrRelease;
        Array.Clear(Boards._lockedReels);
    }

    private void Swap(SymbolSpriteData[][] board, BoardGenerationPhase phase)
    {
        var tuning = VeskoTuning.instance;
        if (tuning?._wildStacksEnabled != true)
            return;
        // The new board has fresh symbols on the locked reels too. They turn wild before the
        // choice below, so that BringsAnotherFeature values the board with them.
        for (var reel = 0; reel < board.Length; reel++)
            if (Boards._lockedReels[reel])
                Fill(board, reel);
        var capsule = PredefinedReelIndexController._enableIndexes ? FollowServer(board) : DrawCapsule(board, tuning);
        if (capsule.Reel >= 0)
            Fill(board, capsule.Reel);
        if (IsSeen)
        {
            _swapReel = capsule.Reel;
            _swapSymbol = capsule.Row;
            _doneRespinning = false;
        }
    }

    // The server marks the reels that stay with -1 on the board that follows.
    private (int Reel, int Row) FollowServer(SymbolSpriteData[][] board)
    {
        var next = PredefinedReelIndexController.GetCurrentOrderInSpin() + 1;
        if (PredefinedReelIndexController.GetCurrentSpin() is not { } set || next >= set.Count)
            return (-1, -1);
        for (var reel = 0; reel < board.Length; reel++)
        {
            // A reel marked -1 that is not locked yet is the new one. With -1 12 -1 in the next
            // stops and reel 0 locked, that is reel 2.
            if (set[next][reel] != -1 || Boards._lockedReels[reel])
                continue;
            var row = Array.FindIndex(board[reel], cell => _symbolsToSwap.Contains(cell._symbolValue));
            if (row < 0)
            {
                var fullSpin = string.Concat(set.Select(stops => string.Join(' ', stops) + " , "));
                Logger.LogError("Error! We had a locked reel but no capsule on reels. "
                    + $"FullSpin: {fullSpin}Current Spin: {next}");
            }
            // The row may be -1 here. Swap asks only for the reel, so it is filled even without a
            // capsule.
            return (reel, row);
        }
        return (-1, -1);
    }

    private (int Reel, int Row) DrawCapsule(SymbolSpriteData[][] board, VeskoTuning tuning)
    {
        if (Boards.LockedReelsCount() >= tuning._totalLockedReelsAllowed)
            return (-1, -1);
        var chance = (Boards.HasLockedReels(), _model._IsFreeSpinningOrWonFreeSpins) switch
        {
            (false, false) => tuning._firstWildStackChance,
            (true, false) => tuning._secondWildStackChance,
            (false, true) => tuning._firstWildStackChanceFreeSpins,
            (true, true) => tuning._secondWildStackChanceFreeSpins,
        };
        for (var reel = 0; reel < board.Length; reel++)
        {
            if (Boards._lockedReels[reel])
                continue;
            // Each capsule on a free reel has a draw of its own, and the first success ends the
            // search. At a chance of 0.2, two capsules give 0.2 + 0.8 * 0.2 = 0.36. If the board
            // brings another feature, the success is dropped and no later capsule is tried.
            for (var row = 0; row < board[reel].Length; row++)
                if (_symbolsToSwap.Contains(board[reel][row]._symbolValue) && _model.SecureRnd.NextFloat() < chance)
                    return BringsAnotherFeature(board) ? (-1, -1) : (reel, row);
        }
        return (-1, -1);
    }

    private bool BringsAnotherFeature(SymbolSpriteData[][] board)
    {
        var worth = _model.SumUpAside(board);
        return worth._freeSpins > 0 || worth._mechanicData.ContainsKey(CustomVeskoSpins.ANIMAL_MECHANIC_KEY);
    }

    private void Fill(SymbolSpriteData[][] board, int reel)
    {
        for (var row = 0; row < board[reel].Length; row++)
        {
            if (board == Boards._finalBoard)
                Boards.SetSymbolValueInFinalBoard(reel, row, _symbolToSwapTo);
            else
                board[reel][row]._symbolValue = _symbolToSwapTo;
            if (IsSeen && Boards.GetSpriteIdForSymbolId(_symbolToSwapTo) is { } wild)
                board[reel][row].TakeLooksOf(wild);
        }
    }

    /// <summary>
    /// Goes by the board and not by _swapReel, so a reel covered without a capsule counts as well.
    /// Locked reels are passed over: Swap has filled them, and they would earn a re-spin each time.
    /// The first new reel ends the search.
    /// </summary>
    private void ReportFullReel(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        for (var reel = 0; reel < board.Length; reel++)
        {
            if (Boards._lockedReels[reel]
                || !SymbolCollectionManagerModel.BoardReelIsCoveredWithSymbol(board, reel, _symbolToSwapTo))
                continue;
            summary.SetMechanicData(MECHANIC_DATA_KEY, _reelNumbers[reel]);
            if (VeskoTuning.instance?._noRespinsOnWildStack != true)
                summary._specialSpins = 1;
            return;
        }
    }

    /// <summary>
    /// If reel 1 is covered, and reel 3 in the re-spin, both are locked. The next spin that covers
    /// no new reel frees the two together.
    /// </summary>
    private void LockOrRelease()
    {
        if (_model._currentSpinResultSummary is { } summary
            && summary.TryGetMechanicData(MECHANIC_DATA_KEY, out int reel))
            Boards._lockedReels[reel] = true;
        else
        {
            Array.Clear(Boards._lockedReels);
            _doneRespinning = true;
        }
    }
}
