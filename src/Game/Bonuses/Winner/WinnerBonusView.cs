using System.Collections;
using Quillmarsh.Engine;
using static Quillmarsh.Game.WinnerBonusModel;

namespace Quillmarsh.Game;

/// <summary>The meter beside the reels: level, goal, spins left, and how much of the goal has been won.</summary>
public sealed partial class WinnerBonusView : Component
{
    private const float FILL_TIME = 0.5f;
    private const float TOP_UP_TIME = 0.3f;

    public static WinnerBonusView? instance;

    /// <summary>Coins were won since the meter last moved.</summary>
    public static bool _gotWin;

    /// <summary>A goal was passed since the meter last moved.</summary>
    public static bool _gotLevelUp;

    /// <summary>The round began anew since the meter last moved.</summary>
    public static bool _reset;

    /// <summary>The round has ended, and its reward waits.</summary>
    public static bool _gotReward;

    public Node _uiRoot = null!;
    public Label _goalText = null!;
    public Label _spinsText = null!;
    public Label _levelText = null!;
    public ProgressBarControl _progressBar = null!;

    /// <summary>Light up one after the other, the last at the goal.</summary>
    public WinnerBonusLantern[] _lanterns = [];

    /// <summary>Says how much was missing when a round ends without a reward.</summary>
    public TileHint _missed = null!;

    private float _fill;
    private Tween? _currentProgressBarTween;
    private SlotMachine? _machine;

    private static float Share => IsMaxLevel ? 1 : (float)Math.Min(1, WinnerBonusCoins / WinnerBonusCurrentGoal);

    /// <summary>Draws what the model says, and plays what has happened since the last time.</summary>
    public void SetUpProgressBarPrefab()
    {
        _uiRoot.Active = !_bonusOff;
        if (IsOver)
            HideWinnerBonus();
        if (_bonusOff)
            return;
        _levelText.SetNumber(WinnerBonusCurrentLevel, "BONUS ");
        _goalText.Text = "GOAL " + HelperMethods.ConvertToShortNumberNotation(WinnerBonusCurrentGoal);
        for (var i = 0; i < _lanterns.Length; i++)
            _lanterns[i].SetAmount(WinnerBonusCurrentGoal * (i + 1) / _lanterns.Length);
        WriteSpins();
        SetFire(withSound: _gotLevelUp);
        if (_gotLevelUp)
            ShowNewLevel();
        else if (_reset)
            StartOver();
        else
            FillTo(Share, seconds: 0);
    }

    /// <summary>Takes the meter away for good.</summary>
    public void HideWinnerBonus() => Node.Destroy();

    protected override void OnCreated()
    {
        instance = this;
        _uiRoot.Active = false;
        _initialInfoBoxText = _infoBoxText.Text;
        _initialGoalMetText = _goalMetInfoText.Text;
        _isCovered = FullScreenWindow._windowsForHiding.Count > 0;
        FullScreenWindow._onOtherWindowOpening += OnWindowOpening;
        FullScreenWindow._onOtherWindowClosing += OnWindowClosing;
        _machine = SlotMachine.instance.OrNull();
        _machine?.OnSpinStarted += WriteSpins;
        _machine?.onBigWinSequenceDone += OnSpinShown;
    }

    // Not before now: the progress bar measures its track while the meter is created.
    protected override void OnStart()
    {
        _gotWin = false;
        _gotLevelUp = false;
        _reset = false;
        AddOnWinnerBonusDataLoadedCallback(SetUpProgressBarPrefab);
    }

    protected override void OnDestroyed()
    {
        RemoveOnWinnerBonusDataLoadedCallback(SetUpProgressBarPrefab);
        FullScreenWindow._onOtherWindowOpening -= OnWindowOpening;
        FullScreenWindow._onOtherWindowClosing -= OnWindowClosing;
        _machine?.OnSpinStarted -= WriteSpins;
        _machine?.onBigWinSequenceDone -= OnSpinShown;
    }

    private void MakeWayForBonusGame()
    {
        var isInBonusGame = _machine?._inBonusGame == true;
        _uiRoot.Require<Group>().FadeTowards(isSeen: !isInBonusGame, TOP_UP_TIME);
    }

    private void WriteSpins()
    {
        if (_bonusOff)
            return;
        var left = Math.Max(0, WinnerBonusSpinsThisRound - WinnerBonusSpins);
        _spinsText.Text = $"{left}/{WinnerBonusSpinsThisRound} SPINS";
    }

    private void OnSpinShown()
    {
        if (_bonusOff || !IsLive)
            return;
        if (_reset || !_uiRoot.Active)
            SetUpProgressBarPrefab();
        else if (_gotLevelUp)
            FillTo(1, TOP_UP_TIME, SetUpProgressBarPrefab);
        else if (_gotWin)
        {
            SetFire(withSound: true);
            FillTo(Share, FILL_TIME);
        }
        _gotWin = false;
    }

    private void ShowNewLevel()
    {
        _gotLevelUp = false;
        if (!IsMaxLevel)
        {
            Draw(0);
            _levelUpVfx?.Play();
        }
        FillTo(Share, FILL_TIME);
        GlobalSounds.Play(sounds => sounds._levelUpReward);
        if (!_gotReward)
            StartRoutine(TellOfGoal());
    }

    private IEnumerator TellOfGoal()
    {
        yield return Notices.UntilTheyMayCome();
        PopInfoBox(_goalMetBox, force: true);
    }

    private void StartOver()
    {
        _reset = false;
        FillTo(Share, FILL_TIME);
        if (MissedBy > 0)
            _missed.Show(HelperMethods.ConvertToShortNumberNotation(MissedBy));
        if (_encourageSlider != null && Dice.Shared.NextDouble() > 0.6)
            PopInfoBox(_encourageSlider, force: false);
    }

    private void FillTo(float share, float seconds, Action? done = null)
    {
        _currentProgressBarTween?.Kill();
        if (seconds > 0)
            _currentProgressBarTween = Tweens.Number(this, _fill, share, seconds, Draw).OnDone(() => done?.Invoke());
        else
            Draw(share);
    }

    private void Draw(float share)
    {
        _fill = share;
        _progressBar.SetValue(share, immediate: true);
        for (var i = 0; i < _lanterns.Length; i++)
            _lanterns[i].Light(share * _lanterns.Length >= i + 1);
        ShowEffects();
    }
}
