/*
 * Joins the model to the view, the experience and the tournament through nullable references, and
 * each read here falls back to a plain value when its neighbour is null. Spin-state checks, the
 * guarded random source and the coin booking serve the model's other steps.
 */
namespace Quillmarsh.Game;

/// <summary>The rest of the game as the model sees it. All of it may be missing: tools and tests run the model alone.</summary>
public sealed partial class SlotMachineModel
{
    public IMachineView? _view;
    public ISpinExperience? _xp;
    public ISpinTournament? _tdm;

    /// <summary>Draws everything that decides an outcome.</summary>
    public MersenneTwister SecureRnd
    {
        // The lock makes a draw fail at once, before it can advance the sequence that outcomes
        // come from.
        get => _lockSecureRnd ? throw new InvalidOperationException("_secureRnd is locked, but someone tries to get it!") : _secureRnd;
        set => _secureRnd = _lockSecureRnd ? throw new InvalidOperationException("_secureRnd is locked, but someone tries to set it!") : value;
    }

    /// <summary>Draws what decides nothing.</summary>
    public MersenneTwister GeneralRnd { get; set; } = new(0);

    private MersenneTwister _secureRnd = new(0);
    private bool _lockSecureRnd;

    internal bool IsEditingReels => _view?._editReelMode == true;

    internal string SpinName => _view?.SpinName ?? "";

    /// <summary>
    /// Free spins count only once their mode is on; special spins count by themselves.
    /// </summary>
    internal bool IsInFreeOrSpecialSpins => _numSpecialSpins > 0 || (_IsFreeSpinningOrWonFreeSpins && _numFreeSpins > 0);

    /// <summary>
    /// Not the opposite of the check above: in free-spin mode with 0 spins left, both are false.
    /// </summary>
    internal bool MaySteerOutcome => !_IsFreeSpinningOrWonFreeSpins && _numSpecialSpins <= 0;

    private int PlayerLevel => _xp?._expLevel ?? _data.xpLevel;

    private static bool GivesXpInFreeSpins => true;

    private static double XpBuff => 1;

    private static double CoinBuff => 1;

    internal double PointsToCoins(double payout) => _tdm?.CheckPointsToCoinsVeradun(payout) ?? payout;

    internal void ReportForcedOdds(bool increaseOdds, int numSpins)
    {
    }

    internal void TriggerFullBonusGame()
    {
    }

    private void AddCoins(double amount, bool addToView)
    {
        _data.numCoins += amount;
        // A negative amount lowers the balance but leaves the lifetime sum alone.
        if (amount > 0)
            _data.numCoinsEver += amount;
    }

    private void SaveSoon()
    {
    }
}
