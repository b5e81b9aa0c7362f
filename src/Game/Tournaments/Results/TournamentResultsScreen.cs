/*
 * Takes a result from SetData, which must come before the window is shown, or waits for the shared
 * state to have one. Initialize then fills the labels, or offers to check later if the result is
 * not final. Both buttons and Advance lead to ClaimRewards, which pays, saves, reports and hides,
 * in that order. BeforeClose opens the ranking if the player asked for it.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Tells how a tournament ended for the player, and pays the prize when it is closed.</summary>
public class TournamentResultsScreen : FullScreenWindow
{
    public static TournamentResultsScreen? instance;

    public Node _dataLoadingSection = null!;
    public Node _dataLoadedSection = null!;
    public Node _calculatingResultsText = null!;
    public Node _checkLaterText = null!;
    public Node _closeButton = null!;
    public Label _rankText = null!;
    public Label _playerName = null!;
    public Label _pointsText = null!;
    public string _pointsTextPrefix = "";
    public Label _coinWinnings = null!;
    public Label _coinWinningsDescription = null!;
    public Label _expWinnings = null!;
    public Label _expWinningsDescription = null!;
    public Label _continueButtonText = null!;
    public Label _rankingButtonText = null!;
    public Label _themeName = null!;
    public ThemeIcon _themeImage = null!;

    /// <summary>Shows the machine's built-in title, not its downloaded picture and the tournament's name.</summary>
    public bool _useInternalThemeIcon;
    public PlayerPortrait _portrait = null!;
    public Picture _cup = null!;
    public Sprite[] _cups = [];

    /// <summary>Where the portrait stands when there is no cup.</summary>
    public Node _portraitAlone = null!;

    /// <summary>Switched on for a prize.</summary>
    public Node _cheers = null!;
    public SoundClip? _cupSound;
    public SoundClip? _prizeSound;

    /// <summary>The prizes are half given, so the record must not be saved.</summary>
    public bool _xpSpewing;
    public bool _coinsSpewing;

    /// <summary>
    /// Null until SetData or the wait brings a result. It may hold one that is not final, so its
    /// presence alone does not allow paying.
    /// </summary>
    private TournamentUserScore? _data;
    /// <summary>
    /// True only while there is no final result to pay; Advance then leaves the closing to its
    /// caller.
    /// </summary>
    private bool _canClose;
    private bool _showResults;

    /// <summary>Shows and pays a result; without one it waits for that of the tournament that has just ended.</summary>
    public void SetData(TournamentUserScore? result) => _data = result;

    /// <summary>A result is not closed without its prize.</summary>
    public override bool Advance()
    {
        // The base goes first. While the wait is still young, ClaimRewards below does nothing, yet
        // true is returned and the window stays.
        if (base.Advance())
            return true;
        if (_canClose)
            return false;
        // This closes by itself when the prize is paid.
        ClaimRewards();
        return true;
    }

    /// <summary>Pays and closes.</summary>
    [Bindable]
    public void ClaimRewards()
    {
        // CanHide is asked before paying, so that no prize is given while the window would refuse
        // to close.
        if (!CanHide(overrideAdvance: true) || _data is not { } result || !result.final)
            return;
        // Both flags cover the whole of Pay and are down again before SaveData, which then writes
        // all gifts at once; Pay itself claims each with save: false.
        _xpSpewing = true;
        _coinsSpewing = true;
        // The amount does not pop up over the machine when the ranking is to open next.
        result.Pay(showsAmount: !_showResults);
        _xpSpewing = false;
        _coinsSpewing = false;
        DataPersister.instance.SaveData();
        result.SendTracking();
        Hide(overrideAdvance: true);
    }

    /// <summary>Pays, closes, and opens the ranking.</summary>
    [Bindable]
    public void ClaimRewardsSeeResults()
    {
        // Must be set before the call, because both Pay's argument and BeforeClose read it.
        _showResults = true;
        ClaimRewards();
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void BeforeShow()
    {
        // While _awaitingFinalResponse is set, a score already in the state is passed over, so
        // that it is not taken for the awaited one.
        if (_data != null)
            Initialize(_data);
        else
            StartRoutine(ServerWait.For(state => state._awaitingFinalResponse ? null : state._finalUserScore,
                Initialize, OfferToCheckLater));
    }

    protected override void BeforeClose()
    {
        if (_showResults && _data is { } result)
        {
            // Runs as a callback after closing, with the key and rank of the result just paid.
            AddOnCloseCallback(() =>
                TournamentDataManager.instance!.ShowRankingScreen(result.key, avoidCache: true, result.rank));
        }
    }

    /// <summary>
    /// Reached in two ways: the wait has lasted more than five seconds, or the result that came is
    /// not final. In the first case the wait goes on, and a final result can still arrive.
    /// </summary>
    private void OfferToCheckLater()
    {
        _canClose = true;
        _closeButton.Active = true;
        _checkLaterText.Active = true;
        _calculatingResultsText.Active = false;
    }

    private void Initialize(TournamentUserScore result)
    {
        _data = result;
        if (!result.final)
        {
            OfferToCheckLater();
            return;
        }
        // Takes back what OfferToCheckLater allowed, since a late result now has a prize to pay
        // before closing.
        _canClose = false;
        _closeButton.Active = false;
        _dataLoadedSection.Active = true;
        _dataLoadingSection.Active = false;
        var icon = GameSettings.instance._isPellham ? "" : Label.Icon;
        _coinWinnings.SetNumber(result.coinPrize, icon);
        _coinWinningsDescription.Text = result.coinPrize > 0 ? "COINS WON!" : "NO COINS WON";
        // The text, the number and the cheers all use what Gained returns, not the raw xpPrize.
        var xp = Brain.instance._xp!.Gained(result.xpPrize);
        _expWinnings.SetNumber(xp, icon);
        _expWinningsDescription.Text = xp > 0 ? "XP WON!" : "NO XP WON";
        _pointsText.SetNumber(result.score, _pointsTextPrefix);
        // Ranks count from 0, so rank 0 is shown as the first.
        _rankText.Text = "RANK " + HelperMethods.GetEndedRank(result.rank + 1, addEndingEvenForHugeRanks: true);
        _playerName.Text = TournamentDataManagerModel.GetPlayerName();
        _cheers.Active = result.coinPrize + xp > 0;
        if (!_cheers.Active)
        {
            _continueButtonText.Text = "Close Dialog";
            _rankingButtonText.Text = "See Results";
        }
        else
        {
            // Heard only with a prize. With three cups, ranks 0 to 2 get the cup's sound and rank
            // 3 the other.
            var sound = result.rank < _cups.Length ? _cupSound : _prizeSound;
            sound.Play();
        }
        ShowCup(result.rank);
        ShowTheme(result);
    }

    private void ShowCup(long rank)
    {
        _portrait.ShowPlayer();
        // The cup depends on rank alone, so it appears even when nothing was won. With no cups
        // set, every rank takes the other branch.
        _cup.Node.Active = rank < _cups.Length;
        if (_cup.Node.Active)
            _cup.Sprite = _cups[rank];
        else
        {
            _portrait.Node.LocalPosition = _portraitAlone.LocalPosition;
            _portrait.Node.Box!.Size = _portraitAlone.Box!.Size;
        }
    }

    private void ShowTheme(TournamentUserScore result)
    {
        if (result.machine.IsEmpty())
            Logger.Log("TournamentResultsScreen Error: _data.machine is null");
        else if (!_useInternalThemeIcon)
        {
            // The name falls back to the theme's own when the tournament has none to display.
            _themeImage.Show(result.machine);
            _themeName.Text = result.displayName.IsEmpty()
                ? SlotMachineThemeConfig.GetThemeNameFromId(result.machine)
                : result.displayName;
        }
        else if (ResourcesHelper.LoadUnlockTitle(result.machine) is { } title)
            _themeImage.Get<Picture>()!.Sprite = title;
        else
        {
            // Without a built-in title to load, the machine's id stands as text in place of the
            // picture.
            _themeImage.Node.Active = false;
            _themeName.Text = result.machine;
        }
    }
}
