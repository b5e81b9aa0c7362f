using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A promotion's window. Its looks come with the promotion's bundle, its amounts and prices from the server.
/// </summary>
public partial class FullScreenPromo : SellingWindow
{
    /// <summary>What this art does to the lobby.</summary>
    public PromoActionType[] _promoActions = [];

    /// <summary>The machine that this art is about.</summary>
    public string _validTheme = "";

    /// <summary>Played when something free is taken.</summary>
    public Particles? _cheer;

    private DownloadRequest? _downloadRequest;

    // The offer is taken; the window only shows that and leaves.
    private bool _isSpent;

    /// <summary>For the art: raised when the window begins to leave.</summary>
    public event Action? _onClose;

    public Promo _promo { get; private set; } = null!;

    /// <summary>The art opens the machine that it is about.</summary>
    public bool IsThemeUnlockPromo => _promoActions.Contains(PromoActionType.ThemeUnlock);

    protected override bool IsBusy => _isSpent || base.IsBusy;

    /// <summary>Makes this the window of a promotion, whose bundle is closed with it.</summary>
    public void Init(Promo promo, DownloadRequest bundle)
    {
        _promo = promo;
        _downloadRequest = bundle;
        foreach (var text in Node.GetAllBelow<DynamicPromoText>())
        {
            var combo = promo._info.GetCombo(text._comboId);
            text.Show(combo);
            if (combo != null && text._buyButton is { } button)
                Sell(button, text._comboId);
        }
        foreach (var text in Node.GetAllBelow<PromoText>())
            text._promo = promo;
        if (DataPersister.IsAdmin)
            Assets.Load<Template>("promo-debug-info")!.Spawn(Node).Get<PromoDebugInfo>()!.Describe(this);
        promo.Report("view");
    }

    /// <summary>Opens the coin store as soon as this window has gone.</summary>
    [Bindable]
    public void OpenCoinStoreFromPromo()
    {
        if (!UiManager.instance._wayToCoinStore.IsUnderWay)
            UiManager.instance.ShowIAPScreen(windowOpenPosition: null, fromOutOfCoins: false, fromPromo: true);
    }

    /// <summary>Leaves for the coin store.</summary>
    [Bindable]
    public void HideAndShowCoinStore()
    {
        if (!CanHide(overrideAdvance: false))
            return;
        // The store's button would lead past this very offer again.
        OpenCoinStoreFromPromo();
        Hide();
    }

    /// <summary>Leaves for the machine that the art is about.</summary>
    [Bindable]
    public void PlayMachine()
    {
        if (!CanHide(overrideAdvance: false))
            return;
        Logger.Log("Promo play button pressed! Playing machine " + _validTheme);
        _promo.Report("click");
        Hide();
        UILobby.instance.OrNull()?.SelectTheme(_validTheme, startPlaying: true, time: 1,
            fromPromo: true, fromBuild: false);
    }

    protected override void OnStart()
    {
        Logger.Log($"Promo: showing promo {_promo._info._id}, {_promo._info._segmentName}");
        base.OnStart();
        DoneLoading();
    }

    protected override void BeforeClose() => _onClose.Raise();

    protected override void OnDestroyed()
    {
        _downloadRequest?.DoneWithAssetBundle(DownloadRequestSource.PromoShow, clearUnusedResources: true);
        base.OnDestroyed();
    }
}
