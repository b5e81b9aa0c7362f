using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// A cabinet's way with a tournament's result: it slides down over the machine, pays by itself and offers coins.
/// </summary>
public partial class TournamentResultsSlideout : Component
{
    private const int HIGH_RANKS = 10;

    public static TournamentResultsSlideout? instance;

    public Node _slideoutRoot = null!;
    public float _slideAnimTime = 0.4f;
    public Ease _easeType = Ease.OutCubic;

    /// <summary>From this rank on, counted from 0, the result leaves by itself after some seconds.</summary>
    public int _autoHideRank;
    public float _autoHideTime = 8;
    public Node _dataLoadingSection = null!;
    public Node _dataLoadedSection = null!;
    public Node _calculatingResultsText = null!;
    public Node _checkLaterText = null!;

    /// <summary>Says that the race is close, when the result is long in coming.</summary>
    public Node _highRankText = null!;
    public Node _youWonText = null!;
    public Node _titleLowRank = null!;
    public Node _titleMidRank = null!;
    public Node _titleHighRank = null!;
    public Label _titleText = null!;
    public Label _rankText = null!;
    public Label _rankDetails = null!;
    public Label _pointsText = null!;
    public Label _coinWinnings = null!;

    /// <summary>The mark-up of the icon before coins and points.</summary>
    public string _spritePrefix = "";
    public Picture _cup = null!;
    public Sprite[] _cups = [];

    private TournamentUserScore? _data;
    private bool _isLeaving;

    /// <summary>Shows and pays a result; without one it waits for that of the tournament that has just ended.</summary>
    public void SetData(TournamentUserScore? result) => _data = result;

    /// <summary>Slides away for good. A result that it has not paid yet comes again.</summary>
    [Bindable]
    public void Hide()
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        StopAllRoutines();
        Slide(_slideoutRoot.Box!.Height).OnDone(() => Node.Destroy());
    }

    /// <summary>Opens the ranking.</summary>
    [Bindable]
    public void SeeResults()
    {
        if (_data != null)
            TournamentDataManager.instance!.ShowRankingScreen(_data.key, avoidCache: false, _data.rank);
    }

    protected override void OnCreated()
    {
        instance = this;
        _slideoutRoot.Box!.AnchoredPosition = new Vector2(0, _slideoutRoot.Box.Height);
    }

    protected override void OnStart() => StartRoutine(ShowCor());

    protected override void OnDestroyed() => TournamentDataManager._showingResults = false;

    private Tween Slide(float y)
    {
        Tween.Kill(_slideoutRoot);
        return _slideoutRoot.MoveAnchoredTo(new Vector2(0, y), _slideAnimTime).Ease(_easeType);
    }

    private IEnumerator ShowCor()
    {
        while (BigWinText.IsRunning || SlotMachine.instance?._inFreeSpinsStartScreen == true)
            yield return null;
        var slide = Slide(0);
        if (_data == null)
            yield return ServerWait.For(state => state._awaitingFinalResponse ? null : state._finalUserScore,
                SetData, SayThatItTakesLong);
        if (_data is not { } result || !result.final)
        {
            _calculatingResultsText.Active = false;
            _checkLaterText.Active = true;
            yield break;
        }
        Initialize(result);
        yield return slide;
        result.Pay(showsAmount: true);
        DataPersister.instance.SaveData();
        result.SendTracking();
        if (result.rank < _autoHideRank)
            yield break;
        yield return Wait.Seconds(_autoHideTime);
        Hide();
    }

    private void SayThatItTakesLong()
    {
        _calculatingResultsText.Active = false;
        _highRankText.Active = true;
    }

    private void Initialize(TournamentUserScore result)
    {
        _dataLoadedSection.Active = true;
        _dataLoadingSection.Active = false;
        _titleText.Text = $"{result.displayName} Tournament";
        _coinWinnings.Text = _spritePrefix + HelperMethods.ConvertToShortNumberNotation3(result.coinPrize);
        _pointsText.Text = _spritePrefix + HelperMethods.ConvertToShortNumberNotation3(result.score);
        _rankText.Text = $"{result.rank + 1}";
        _youWonText.Active = result.coinPrize > 0;
        TitleFor(result).Active = true;
        var nextCoins = HelperMethods.ConvertToShortNumberNotation3(result.nextPayoutCoins);
        _rankDetails.Text = result.rank == 0
            ? "You Won the Tournament!"
            : $"Win {nextCoins} coins at rank {result.nextPayoutLevel:N0}!";
        _cup.Sprite = _cups[Math.Min(result.rank, _cups.Length - 1)];
        SetCoinPackData();
    }

    private Node TitleFor(TournamentUserScore result)
    {
        if (result.coinPrize == 0)
            return _titleLowRank;
        return result.rank < HIGH_RANKS ? _titleHighRank : _titleMidRank;
    }
}
