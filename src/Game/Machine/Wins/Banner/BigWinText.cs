using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The banner that celebrates a big win, the total of free spins, or a caller's own message.</summary>
public partial class BigWinText : Component
{
    public static BigWinText? instance;

    /// <summary>
    /// Seconds from the call for a banner to its appearance; an earlier one takes 0.3 of them to leave.
    /// </summary>
    public float _showDelay = 1;
    public CustomBigWin _customBigWin = new();

    private Routine? _showBigWinCor;

    /// <summary>The banner that is up, or none.</summary>
    public Node? _currentBigWin { get; private set; }

    /// <summary>A banner is running; callers wait while it is so.</summary>
    public bool _isBlockingFlow { get; private set; }

    /// <summary>Some banner is running.</summary>
    public static bool IsRunning => instance.OrNull()?._isBlockingFlow == true;

    /// <summary>The running banner has not appeared yet.</summary>
    public bool _isComing { get; private set; }

    /// <summary>The edition's look for banners; without one none is shown.</summary>
    public BigWinTextSkin? _customBigWinSkin { get; private set; }

    /// <summary>The banner, if the edition has a look for it.</summary>
    public static BigWinText? Available => instance.OrNull()?._customBigWinSkin == null ? null : instance;

    private static SlotMachineModel? Model => SlotMachine.instance.OrNull()?._model;

    /// <summary>Chooses the look of the coming banners.</summary>
    public void SetCustomBigWinSkin(Template? skin) => _customBigWinSkin = skin?.Get<BigWinTextSkin>();

    /// <summary>Celebrates a spin's win, and answers how long it counts.</summary>
    public float ShowBigWinBigWinCustom(SpinResultSummary summary)
    {
        var amount = summary.ToCoins(summary._totalPayout);
        var tier = GetBigWinType(InBets(amount));
        var time = TimeFor(amount, tier, tag: "big_win");
        Show(new CustomBigWin.Message(summary, freeSpinsSummary: false, centerOnScreen: false), time, tier);
        return time;
    }

    /// <summary>Shows the total of free spins or of a bonus game, and answers how long it counts.</summary>
    public float ShowFreeSpinsSummary(SpinResultSummary summary, bool fromMinigame)
    {
        var tier = GetBigWinType(InBets(summary._totalPayout));
        var time = TimeFor(summary._totalPayout, tier, tag: "");
        AudioPlayer.instance.OrNull()?._globalVo?._brisbow_VO_congratulations.Play();
        var source = fromMinigame
            ? CustomBigWin.Message.Source.BonusGame
            : CustomBigWin.Message.Source.FreeSpinsSummary;
        var message = new CustomBigWin.Message(summary, freeSpinsSummary: true, centerOnScreen: true)
        {
            _source = source,
        };
        Show(message, time, tier);
        return time;
    }

    /// <summary>Shows a message of the caller's.</summary>
    public void ShowCustomBanner(CustomBigWin.Message msg, float animationTime) =>
        Show(msg, animationTime, BigWinType.None);

    protected override void OnCreated()
    {
        instance = this;
        _customBigWin._whole.Node.Active = false;
        _clickCaptureCanvas.Active = false;
    }

    protected override void OnUpdate()
    {
        if (!_isBlockingFlow)
            return;
        CountOn();
        ListenForTap();
        // Everybody waits for the banner, so it must end even when its own steps have failed.
        if (_showBigWinCor?.IsDone == true)
            HideBigWinMessage(killImmediately: true);
    }

    private void Show(CustomBigWin.Message message, float animationTime, BigWinType tier)
    {
        HideBigWinMessage(killImmediately: false);
        _interrupted = false;
        _isBlockingFlow = true;
        _isComing = true;
        _currentBigWin = _customBigWin._t;
        _showBigWinCor = StartRoutine(ShowCustomBannerCor(message, animationTime, tier));
    }

    // Under the tag "big_win" an edition may count for as long as its fanfare plays.
    private float TimeFor(double amount, BigWinType tier, string tag) =>
        OnDetermineAnimationTime?.Invoke(amount) ?? CreditBalance.AnimationTimeForWinAmountCountUp(tier, tag);

    private static float InBets(double amount)
    {
        var bet = Model?._lastBetAmount ?? 0;
        return bet > 0 ? (float)(amount / bet) : 0;
    }
}
