using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class PromoManager
{
    private const double PromoCheckInterval = 900;

    /// <summary>Asks the server for promotions that are still being tried out.</summary>
    public static bool _testMode;

    private double _nextCheckTime;

    /// <summary>Whether the game is far enough to show promotions.</summary>
    public static bool PromosOn => instance.Exists() && GameLoadingManager._loaded;

    private static bool IsStoreReady => IAPManager.instance?._billingSupported == true;

    /// <summary>Whether the next save should ask for promotions.</summary>
    public bool ShouldRefreshPromos(bool force) => force || PromosOn && Time.Now >= _nextCheckTime;

    /// <summary>The server has just told its promotions and need not be asked for a while.</summary>
    public void OnSaveSuccess() => _nextCheckTime = Time.Now + PromoCheckInterval;

    /// <summary>Lets the next save ask for promotions.</summary>
    public static void ResetCheckTime() => instance.OrNull()?._nextCheckTime = 0;

    /// <summary>Asks the server for promotions at once.</summary>
    public static void RefreshPromos()
    {
        Logger.Log("Grabbing new promos from the server with our current promo save");
        ResetCheckTime();
        DataPersister.instance.SaveData(forceUploadSave: true);
    }

    /// <summary>A save that asked for promotions brought none, or failed; those that are known stay.</summary>
    public static void OnNoPromosRecieved()
    {
        if (instance.OrNull() is not { } manager)
            return;
        ResetCheckTime();
        manager.OnCheckedForActivePromos();
        manager._checkedPromos = true;
        manager.TryShowingLobbyPopUps();
    }

    /// <summary>A routine that takes in the promotions of a save reply, once the store knows its products.</summary>
    public IEnumerator GotNewPromos(PromoInfo[] promos)
    {
        OnSaveSuccess();
        var record = DataPersister.instance._data;
        // Not in the run's first second either.
        while (!DataPersister.HasGuid || !Brain._fullyLoaded || !TuningDataManager.HasTuning || Time.Now < 1)
            yield return null;
        var isFirst = !_checkedPromos;
        _checkedPromos = true;
        if (!IsStoreReady)
            Logger.LogWarning("Waiting for the SKUs to download before we process promos!");
        while (!IsStoreReady)
            yield return null;
        if (record != DataPersister.instance._data)
            yield break;
        var known = _fullPromoList;
        _fullPromoList = Array.FindAll(promos, promo => promo != null);
        foreach (var promo in _fullPromoList)
            promo._downloadStatus = Array.Find(known, old => old._url == promo._url)?._downloadStatus ?? NOT_ASKED_FOR;
        // It must come first: the pop-ups of a first visit begin with the welcome promotion, which only this finds.
        CheckForActivePromos();
        if (isFirst)
            TryShowingLobbyPopUps();
    }
}
