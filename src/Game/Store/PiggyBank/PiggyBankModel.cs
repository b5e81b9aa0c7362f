using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Coins that gather with each bet, in the player's record, until they are bought.</summary>
public class PiggyBankModel
{
    /// <summary>How the bank fills, as the server last said it.</summary>
    public static PiggyBankInfo? _currentLevelInfo;

    /// <summary>The next save asks how the bank fills.</summary>
    public bool _needsTuningData = true;

    public PiggyBankModel()
    {
        if (_currentLevelInfo is { } info)
            GotTuningData(info);
        DataPersister.instance.AddOnDataLoadedCallback(_ => FillToBase());
    }

    /// <summary>The server has said how the bank fills.</summary>
    public bool IsPiggyBankDataReady => _currentLevelInfo != null && TuningDataManager._data != null;

    /// <summary>The coins that the bank gives when it is opened.</summary>
    public static double Savings => ForVip(Record?.piggyBankTotal ?? 0);

    /// <summary>The coins of a full bank; 0 until the server has said it.</summary>
    public static double Capacity => ForVip(_currentLevelInfo?._caps?.LastOrDefault() ?? 0);

    /// <summary>How full the bank is, from 0 to 1.</summary>
    public static float Share => Capacity > 0 ? (float)Math.Min(1, Savings / Capacity) : 0;

    /// <summary>The bank has passed its first cap, and is worth pointing out.</summary>
    public static bool IsHighlighted
    {
        get
        {
            var caps = _currentLevelInfo?._caps;
            return caps?.Count > 0 && Record?.piggyBankTotal >= caps[0];
        }
    }

    /// <summary>The product that opens the bank now.</summary>
    public static string Sku =>
        _currentLevelInfo?._sku ?? TuningDataManager._data?._piggyBankSkus?.FirstOrDefault() ?? "";

    private static PersistedData? Record => DataPersister.Existing?._data;

    /// <summary>Forgets how the bank fills; the next save asks anew.</summary>
    public void Forget()
    {
        _currentLevelInfo = null;
        _needsTuningData = true;
    }

    /// <summary>Takes the server's rules for the bank.</summary>
    public void GotTuningData(PiggyBankInfo info)
    {
        _currentLevelInfo = info;
        _needsTuningData = false;
        FillToBase();
        PiggyBankWindow.instance.OrNull()?.Refresh();
    }

    /// <summary>Drops in the share of a bet that belongs to the next cap; a bank beyond its last cap is full.</summary>
    public void GivePiggyBankCoinsForBet(float bet)
    {
        if (_currentLevelInfo is not { } info || Record is not { } record)
            return;
        var level = info._caps.FindIndex(cap => record.piggyBankTotal < cap);
        if (level >= 0 && level < info._betShares.Count)
            record.piggyBankTotal += info._betShares[level] * bet;
    }

    /// <summary>The product is that of a piggy bank, of this level or another.</summary>
    public static bool IsOpenedBy(string sku) =>
        sku == Sku || TuningDataManager._data?._piggyBankSkus?.Contains(sku) == true;

    /// <summary>Buys the savings; calls back as the checkout does.</summary>
    public void Buy(string sku, string refer, Action<PurchaseResult?> done)
    {
        var package = IAPManager.FixedPackage(sku, Savings);
        Checkout.Buy(package, Checkout.Report(package, TrackingEventType.piggy_bank, refer), () => Break(sku), done);
    }

    private PurchaseResult Break(string sku)
    {
        var savings = IAPManager.FixedPackage(sku, Savings);
        Record!.piggyBankTotal = 0;
        Record.piggyBankBreaks++;
        DataPersister.instance._log!.piggyBankBreaksSincePopup++;
        FillToBase();
        // The player may have grown into a larger bank.
        _needsTuningData = true;
        return Checkout.GiveGoods(savings);
    }

    // As in the coin store, whose packages would overtake the bank otherwise.
    private static double ForVip(double coins)
    {
        var multiplier = Brain.instance.OrNull()?._vipManagerModel?.GetCurrentCoinPackageMultiplier() ?? 1;
        // By way of decimal, or a multiplier of 1.1 would add odd coins to a round amount.
        return Math.Floor(coins * (double)(decimal)multiplier);
    }

    private static void FillToBase()
    {
        if (_currentLevelInfo is { } info && Record is { } record)
            record.piggyBankTotal = Math.Max(record.piggyBankTotal, info._baseAmount);
    }
}
