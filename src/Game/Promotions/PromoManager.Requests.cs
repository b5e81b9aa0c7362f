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

    /// <summary>Whether the next save should ask for promotions.</summary>
    public bool ShouldRefreshPromos(bool force) => force || PromosOn && Time.Now >= _nextCheckTime;

    public void OnSaveSuccess() => _nextCheckTime = Time.Now + PromoCheckInterval;

    /// <summary>Lets the next save ask for promotions.</summary>
    public static void ResetCheckTime() => instance.OrNull()?._nextCheckTime = 0;

    /// <summary>A save that asked for promotions brought none.</summary>
    public static void OnNoPromosRecieved()
    {
        ResetCheckTime();
        if (instance.OrNull() is not { } manager)
            return;
        manager._checkedPromos = true;
        manager.OnCheckedForActivePromos();
    }

    /// <summary>Takes in the promotions of a save reply.</summary>
    public IEnumerator GotNewPromos(PromoInfo[] promos)
    {
        _checkedPromos = true;
        OnCheckedForActivePromos();
        yield break;
    }
}
