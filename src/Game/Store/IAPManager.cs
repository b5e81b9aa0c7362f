using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The client of the store that sells coins.</summary>
public partial class IAPManager : Component
{
    public static IAPManager? instance;

    protected override void OnCreated() => instance = this;

    public void AfterLoaded()
    {
    }

    public void OnResumePause()
    {
    }

    public void AfterFailWait(string error)
    {
    }

    public void OnInitializeFailed(string error)
    {
    }

    /// <summary>Bought, paid, and not delivered yet.</summary>
    public HashSet<string> _unconsumedPurchases = [];

    public void RefreshPurchaseData(string sku, bool force)
    {
    }

    /// <summary>Delivers again what was paid for once.</summary>
    public void RestorePurchases()
    {
    }
}
