using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks the player to fetch a newer version, and goes by itself when the server no longer does.</summary>
public class NewVersionAvailableDialog : FullScreenWindow
{
    public const string TEMPLATE = "new-version";

    private const double SECONDS_BETWEEN_CHECKS = 4.1;

    public static NewVersionAvailableDialog? instance;

    /// <summary>The player cannot go on without the newer version.</summary>
    public bool _required;

    /// <summary>What shows when the update is required, and what when it can wait.</summary>
    public Node? _requiredSection;
    public Node? _optionalSection;

    private double _nextCheckTime;

    public override bool Advance() => _required || base.Advance();

    /// <summary>The only way on from a required update.</summary>
    [Bindable]
    public void QuitClicked() => UiManager.instance.QuitButtonPressed();

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void OnStart()
    {
        base.OnStart();
        _requiredSection?.Active = _required;
        _optionalSection?.Active = !_required;
        DoneLoading();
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
        if (_required || RemoteSaves.instance is not { } server)
            return;
        DataPersister.instance._log?.nextOptionalVersionForDialog = server._versionOptional + 1;
        TrackingEngine.UploadEvent(new(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.download_update,
            sub2 = TrackingEventSub2.optional,
            sub3 = server._versionOptional.ToString(),
            sub6 = nameof(TrackingEventSub6.close),
            val = AppVersion.buildDateInt,
            cnt = 1,
        }, true);
    }
}
