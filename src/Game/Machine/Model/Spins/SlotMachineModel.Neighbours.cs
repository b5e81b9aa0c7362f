using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The other models as this one sees them. All may be missing: tools and tests run the model alone.</summary>
public sealed partial class SlotMachineModel
{
    public readonly Brain? _brain;

    public ISpinExperience? _xp
    {
        get => field ?? _brain?._xp;
        set;
    }

    public ISpinTournament? _tdm
    {
        get => field ?? _brain?._tdm as ISpinTournament;
        set;
    }

    /// <summary>What promotions multiply experience and coins by.</summary>
    public Func<double>? _xpBuff, _coinBuff;

    /// <summary>Spins without a bet are under way or left; the last free spin doesn't count while it runs.</summary>
    internal bool IsInFreeOrSpecialSpins => IsInSpecialSpins || (_IsFreeSpinningOrWonFreeSpins && _numFreeSpins > 0);

    /// <summary>The spin is a paid one, so its outcome may be forced and its odds bent.</summary>
    internal bool MaySteerOutcome => !_IsFreeSpinningOrWonFreeSpins && !IsInSpecialSpins;

    // None are left while the last one runs.
    private bool IsInSpecialSpins => _numSpecialSpins > 0 || _specialSpinCount > 0;

    private int PlayerLevel => _xp?._expLevel ?? _data.xpLevel;

    private static bool GivesXpInFreeSpins => GameSettings.instance.OrNull()?._giveXpInFreeSpins ?? true;

    private void Join(Brain brain)
    {
        brain._slotMachineModel = this;
        brain._slotMachineSpinResolverModel = _spinResolver;
        _xpBuff = static () => PromoAction.GetPassiveBuffMod(PromoAction.GiftType.Exp);
        _coinBuff = static () => PromoAction.GetPassiveBuffMod(PromoAction.GiftType.Coins);
        DataPersister.instance.AddOnDataLoadedCallback(OnDataLoaded);
        // Where the server draws the boards, it moves on to the next of them.
        OnEndOfSpin += PredefinedReelIndexController.OnEndOfSpin;
        brain.CreatedSlotMachineModel(this);
    }

    private void OnDataLoaded(PersistedData data)
    {
        _data = data;
        TuningDataManager.instance.OrNull()?.AddOnGotTuningDataCallback(_symbolCollectionManagerModel.SetupForcedWins);
    }

    private void AddCoins(double amount, bool addToView)
    {
        var balance = _brain?._credits;
        if (balance?._pd != null)
        {
            balance.AddCredits(amount, addToView, CreditBalanceModel.Giver.SlotMachineWin);
            return;
        }
        _data.numCoins += amount;
        if (amount > 0)
            _data.numCoinsEver += amount;
    }

    private void SaveSoon() => _brain?.SaveSoon();
}
