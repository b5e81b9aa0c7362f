using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the player spin to a prize that the record holds already; the balance is told of it once.</summary>
public sealed partial class DailyWheelWindow : FullScreenWindow
{
    private const string USUAL_POPUP = "daily-wheel-result";
    private const float PAUSE_AFTER_SPIN = 1.5f;
    private const int JACKPOT_SLICE = 0;

    /// <summary>Raised when a window with the wheel opens.</summary>
    public static event Action? OnWheelOpen;

    /// <summary>Raised when it closes.</summary>
    public static event Action? OnWheelClose;

    public BonusWheel _wheel = null!;

    /// <summary>Where the result comes.</summary>
    public Node _popupPlace = null!;

    /// <summary>Stands in the result's place until it comes.</summary>
    public Group _beforeResult = null!;
    public float _coinSpewAnimTime = 1;

    private DailyGiftController _controller = null!;
    private DailyWheelPopup? _postWinPopup;
    private double _totalBonus;
    private bool _showingCongrats;
    private bool _prizeAwarded;
    private bool _mutedMusic;
    private Tween? _delayedHide;

    /// <summary>Takes over the draw that has just been made.</summary>
    public void Init()
    {
        _controller = DailyGiftController.instance!;
        _totalBonus = _controller._totalBonus;
        MakePopup(GameSettings.instance._footprint!.dailyWheelPostWinPopup);
        _wheel.SetWinningSlice([_controller._winningIndex]);
        _wheel.Init(_controller._prizes, show: false);
        _wheel.OnShowComplete += OnShowComplete;
        _wheel.OnAllSpinsComplete += _ => StartRoutine(Present());
        DescribeMultipliers();
        _mutedMusic = AudioPlayer.instance.OrNull()?.GetGroupEnabled(AudioPlayer.SoundGroup.Music) == true;
        if (_mutedMusic)
            AudioPlayer.instance!.FadeMixer(time: 1, fadeUp: false, AudioPlayer.SoundGroup.Music);
        GlobalSounds.Play(sounds => sounds._dailyBonusTrigger);
        OnWheelOpen.Raise();
    }

    /// <summary>A wish to close goes one step on instead, until the prize has been seen.</summary>
    public override bool Advance()
    {
        // The jackpot's celebration closes this window itself.
        if (_prizeAwarded)
            return _controller._winningIndex == JACKPOT_SLICE || base.Advance();
        if (_multiplierCor != null)
            SkipToSpin();
        else if (_showingCongrats)
            _postWinPopup!.CollectButtonOnClick();
        else
            _wheel.SpinOrHurry();
        return true;
    }

    /// <summary>A click beside the buttons cuts the multipliers or the flying coins short.</summary>
    [Bindable]
    public void GUIBlackOnClick()
    {
        if (_multiplierCor != null)
            SkipToSpin();
        if (_delayedHide == null || _delayedHide.IsDone)
            return;
        SpewManager.instance!.StopCoinsLoop();
        _delayedHide.Complete();
    }

    protected override void OnCreated()
    {
        // It grows out of the middle, whichever button was pressed last.
        _sExpandFromPosition = null;
        base.OnCreated();
    }

    protected override void BeforeShow() => _wheel.Show();

    protected override void BeforeClose()
    {
        if (!_prizeAwarded)
            CreditBalance.instanceTotalCredits.OrNull()?.AddCredits(_totalBonus, immediately: true);
        _prizeAwarded = true;
        LobbyTopBar.instance.OrNull()?.RestoreCreditBalance();
        RestoreMusic();
        OnWheelClose.Raise();
    }

    private void MakePopup(string name)
    {
        var template = Assets.TryLoad<Template>(name.IsEmpty() ? USUAL_POPUP : name);
        _postWinPopup = template?.Spawn(_popupPlace).Get<DailyWheelPopup>();
        _postWinPopup?._collectOnClick += PostWinOkButtonClicked;
        if (_postWinPopup == null)
            Logger.LogError($"DailyWheelWindow: \"{name}\" is no popup for the result");
    }

    private IEnumerator Present()
    {
        yield return Wait.Seconds(PAUSE_AFTER_SPIN);
        if (_controller._winningIndex == JACKPOT_SLICE)
            HandOverToJackpot();
        else if (_postWinPopup == null)
            PostWinOkButtonClicked();
        else
            ShowCongratsAndCountUpCoins(_postWinPopup);
    }

    private void ShowCongratsAndCountUpCoins(DailyWheelPopup popup)
    {
        _showingCongrats = true;
        AudioPlayer.instance.OrNull()?._globalVo?._brisbow_VO_congratulations.Play();
        _beforeResult.FadeTo(0, 0.15f);
        popup.Show(_totalBonus, VipMultiplier, ReturnMultiplier);
    }

    // This window stays, unseen, so that whoever waits for its end waits for the celebration too.
    private void HandOverToJackpot()
    {
        _prizeAwarded = true;
        _wheel.Hide();
        var whole = Node.Require<Group>();
        whole.Interactable = false;
        whole.FadeTo(0, _hideTime);
        UiManager.instance.ShowJackpotWinnerWindowFromBonusWheel(_totalBonus, HideImmediately);
    }

    private void PostWinOkButtonClicked()
    {
        if (_prizeAwarded)
            return;
        _prizeAwarded = true;
        _wheel.Hide();
        LobbyTopBar.instance.OrNull()?.MoveCreditBalanceToTop();
        SpewManager.instance!.SpewCoinsLoop(_coinSpewAnimTime, _postWinPopup?._coinAmountText.Node ?? _popupPlace,
            Vector3.Zero, CreditBalance.instanceTotalCredits, Vector3.Zero, _totalBonus);
        _delayedHide = Tweens.After(this, _coinSpewAnimTime, () => HideOrHideImmediately(runPendingActions: true));
    }

    private void RestoreMusic()
    {
        if (_mutedMusic)
            AudioPlayer.instance.OrNull()?.FadeMixer(time: 1, fadeUp: true, AudioPlayer.SoundGroup.Music);
        _mutedMusic = false;
    }
}
