using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Asks the player to fetch a newer version, and goes by itself when the server wants none any more.</summary>
public class NewVersionAvailableDialog : FullScreenWindow
{
    public const string TEMPLATE = "new-version";

    private const double SECONDS_BETWEEN_CHECKS = 4.1;
    private const float MOVE_TIME = 0.5f;

    public static NewVersionAvailableDialog? instance;

    /// <summary>Other ways to the new version; they take the bottom section's place.</summary>
    public Node _hiddenSection = null!;
    public Node _bottomSection = null!;
    public Node _closeButton = null!;
    public Label _topText = null!;
    public Node _upgradeButton = null!;
    public Node _noThanksButton = null!;

    /// <summary>Where the top text goes to make room for the hidden section.</summary>
    public Node _topTextAside = null!;
    public string _requiredText = "";

    private bool _required;
    private bool _wentToStore;
    private double _nextCheckTime;

    private static RemoteSaves Server => RemoteSaves.instance!;

    private static string Versions =>
        $"req {Server._versionRequired} vs {DataVersion.CURRENT}, opt {Server._versionOptional}";

    /// <summary>From now on the player cannot go on without the newer version.</summary>
    public void Require()
    {
        _required = true;
        _noThanksButton.Active = false;
        _closeButton.Active = false;
        _topText.Text = _requiredText;
        _upgradeButton.LocalPosition = _upgradeButton.LocalPosition with { X = 0 };
    }

    /// <summary>True refuses to close, as long as the newer version is required.</summary>
    public override bool Advance() => _required || base.Advance();

    /// <summary>Asks whether to quit.</summary>
    [Bindable]
    public void QuitClicked() => UiManager.instance.QuitButtonPressed();

    /// <summary>Opens the store's page; on a device without that store, the other ways.</summary>
    [Bindable]
    public void UpgradeClicked()
    {
        Report(TrackingEventSub6.click);
        _wentToStore = GoToAppStore();
        if (_wentToStore)
            OfferNoMore();
        else
            ShowMore();
    }

    /// <summary>Puts the update off.</summary>
    [Bindable]
    public void NoThanksButtonClicked() => Hide(overrideAdvance: true);

    /// <summary>Opens the game server's own page of the new version.</summary>
    [Bindable]
    public void AlternateDownload()
    {
        Report(TrackingEventSub6.alternate_download);
        RemoteSaves._forceUpdate = false;
        Logger.Log("NewVersionAvailable: trying alternate link");
        if (!Device.Current.OpenAddress(RemoteSaves.ANDROID_STORE_URL_ALTERNATE))
            UiManager.instance.ShowGenericDialog("A new version",
                "Open this address in your browser:\n" + RemoteSaves.ANDROID_STORE_URL_ALTERNATE, callback: null,
                "OK", noButtonText: null);
    }

    /// <summary>Begins a letter to the makers.</summary>
    [Bindable]
    public void FeedbackClicked()
    {
        Report(TrackingEventSub6.feedback_click);
        OptionsScreen.SendFeedback("Upgrade Dialog: " + Versions, extraText: "");
        OptionsScreen.SendEmail(GameConsts.SUPPORT_ADDRESS, "Upgrade Dialog: " + Versions, body: "");
    }

    /// <summary>Makes room for the other ways.</summary>
    [Bindable]
    public void ShowMore()
    {
        _topText.Node.MoveLocalTo(_topTextAside.LocalPosition, MOVE_TIME).Ease(Ease.InOutQuad);
        _bottomSection.Require<Group>().FadeTo(0, 0.25f);
        Tweens.After(this, 0.4f, () =>
        {
            _bottomSection.Active = false;
            _hiddenSection.Active = true;
        });
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void OnUpdate()
    {
        if (Time.Now < _nextCheckTime)
            return;
        _nextCheckTime = Time.Now + SECONDS_BETWEEN_CHECKS;
        RemoteSaves.instance?.CheckConnection();
    }

    // However it is closed, this version is not offered again.
    protected override void BeforeClose()
    {
        if (_required || _wentToStore || RemoteSaves.instance == null)
            return;
        Report(TrackingEventSub6.close);
        OfferNoMore();
    }

    private static bool GoToAppStore()
    {
        RemoteSaves._forceUpdate = false;
        Logger.Log("NewVersionAvailable: upgrade clicked");
        var page = RemoteSaves.ANDROID_STORE_URL;
        return Device.Current.OpenAddress(page + (page.Contains('?') ? '&' : '?') + "what=upgradeDialog");
    }

    private static void OfferNoMore() =>
        DataPersister.instance._log?.nextOptionalVersionForDialog = Server._versionOptional + 1;

    private void Report(TrackingEventSub6 control) => TrackingEngine.UploadEvent(new(TrackingEventCategory.debug)
    {
        sub1 = TrackingEventSub1.download_update,
        sub2 = _required ? TrackingEventSub2.required : TrackingEventSub2.optional,
        sub3 = (_required ? Server._versionRequired : Server._versionOptional).ToString(),
        sub6 = control.ToString(),
        txt_val = control == TrackingEventSub6.close ? null : $"{Versions}. {Device.Current.Model}",
        val = AppVersion.buildDateInt,
        cnt = 1,
    }, sendToOurTrackingSystem: true);
}
