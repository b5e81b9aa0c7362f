/*
 * Slides a table of prizes in and out and fits its height to the number of prizes. SlideIn toggles
 * the blind, while BackButtonPressed only closes it; both end in Slide, which flips _shown and
 * moves the node to Y. Tables come through OnPayoutsUpdated to UpdatePayoutInfo, which fills the
 * rows and resizes the node. While the blind moves, a new table is only kept, and the end of the
 * slide fills it in.
 */
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The table of prizes as a blind that comes down from the top, under the player's own row.</summary>
public class TournamentPayoutSlider : Component
{
    private const float SLIDE_OFFSET = 250;
    private const float SLIDE_TIME = 0.4f;
    private const float SLOT_HEIGHT = 20;
    private const int NUM_OF_SLOTS_NO_EXTENSION = 7;
    private const int NUM_OF_SLOTS_MAX_EXTENSION = 25;

    public TournamentSlotUi _playerSlot = null!;

    /// <summary>One row of the table.</summary>
    public Template _paylineSlotPrefab = null!;

    /// <summary>Anchored to the whole, which grows downwards with the table.</summary>
    public ScrollView _scrollArea = null!;
    public Node _facebookButton = null!;

    /// <summary>The table that the blind shows, or will when it stands still.</summary>
    public TournamentPayoutLevel[] _payouts = [];

    private float _yShown;
    private float _currentExtension;
    private bool _shown;
    private bool _animating;
    private bool _waitingForAnimation;

    /// <summary>
    /// Raised, the blind must clear its added height as well: with 10 prizes it rests 250 + 60 =
    /// 310 above the shown place.
    /// </summary>
    private float Y => _shown ? _yShown : _yShown + SLIDE_OFFSET + _currentExtension;

    /// <summary>Shows another table.</summary>
    public void UpdatePayoutInfo(TournamentPayoutLevel[]? payouts)
    {
        if (payouts == null || payouts.Length == 0)
        {
            Logger.LogError("No data in TournamentPayoutSlider!");
            return;
        }
        _payouts = payouts;
        // Set during a slide, so that its end calls this method again; cleared when the table is
        // filled in now.
        _waitingForAnimation = _animating;
        if (_animating)
            return;
        PrizePoolRow.Fill(_scrollArea.Content!, _paylineSlotPrefab, payouts);
        // 3 prizes count as 7 slots and add nothing, 10 add 20 * 3 = 60, and 30 count as 25 and
        // add 360.
        var slots = Math.Clamp(payouts.Length, NUM_OF_SLOTS_NO_EXTENSION, NUM_OF_SLOTS_MAX_EXTENSION);
        var extension = SLOT_HEIGHT * (slots - NUM_OF_SLOTS_NO_EXTENSION);
        // Adds only the difference to the last extension, so repeated updates do not pile up:
        // going from 60 to 20 takes 40 away.
        Node.Box!.Size += new Vector2(0, extension - _currentExtension);
        _currentExtension = extension;
        // Comes after _currentExtension is set, because the raised Y depends on it.
        Node.LocalPosition = Node.LocalPosition with { Y = Y };
    }

    /// <summary>Shows the player's row of a leaderboard.</summary>
    public void UpdatePlayerInfo(LeaderboardResponse? response)
    {
        if (response?.r?.Find(rank => rank.IsCurrentPlayer()) is { } own)
            _playerSlot.SetData(own);
    }

    /// <summary>Shows the player's points.</summary>
    public void UpdatePlayerScore(double score) => _playerSlot.SetScore(score, bounce: false);

    /// <summary>Comes down, or goes up again.</summary>
    [Bindable]
    public void SlideIn()
    {
        // A press during a slide is ignored, so _shown and the target stay fixed until it ends.
        if (_animating)
            return;
        _facebookButton.Active = LobbyBottomBarButtonRotator.ShouldShowFbLogin();
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.tournament)
        {
            sub1 = TrackingEventSub1.dialog,
            sub2 = TrackingEventSub2.top_bar,
            sub6 = _shown ? nameof(TrackingEventSub6.collapse) : nameof(TrackingEventSub6.expand),
            val = 1,
        }, sendToOurTrackingSystem: true);
        // Only the way down needs fresh data; _shown still holds the state before this press.
        if (TournamentDataManager.instance is { } state && !_shown)
        {
            state.GetPayoutForTournament();
            UpdatePlayerInfo(state._response);
            // Must follow UpdatePlayerInfo, whose SetData writes the leaderboard's score into the
            // same label.
            UpdatePlayerScore(state._displayedPoints);
        }
        Slide(!_shown);
    }

    /// <summary>Goes up; false when it was not down.</summary>
    public bool BackButtonPressed()
    {
        // Read before SlideOut, which can turn _shown false at once. On the way down the result is
        // true as well, though that slide runs on.
        var wasShown = _shown;
        SlideOut();
        return wasShown;
    }

    [Bindable]
    public void ShowRankingScreen() =>
        TournamentDataManager.instance?.ShowRankingScreen(key: "", avoidCache: false, playerRank: -1);

    [Bindable]
    public void FacebookButtonClicked()
    {
        if (DataPersister.Existing?._FacebookUserId.IsNotEmpty() == true)
            UiManager.instance.ShowTournamentFacebookIdentityScreen();
        else
            LobbyBottomBar.instance.OrNull()?.ConnectToFB("tournament", OnFbError);
    }

    protected override void OnStart()
    {
        _yShown = Node.LocalPosition.Y;
        // Y needs _yShown, so this comes second; _shown is still false, which puts the blind at
        // its raised place.
        Node.LocalPosition = Node.LocalPosition with { Y = Y };
        if (_payouts.Length > 0)
            UpdatePayoutInfo(_payouts);
        else
            _paylineSlotPrefab.Spawn(_scrollArea.Content!).Get<PrizePoolRow>()!.ShowLoading();
    }

    protected override void OnEnabled() => TournamentDataManager.instance?.OnPayoutsUpdated += UpdatePayoutInfo;

    protected override void OnDisabled() => TournamentDataManager.instance?.OnPayoutsUpdated -= UpdatePayoutInfo;

    private static void OnFbError(string error) =>
        RemoteSaves.instance?.UploadUserError(nameof(TournamentPayoutSlider),
            "OnFbError: " + error, alsoSendLogDump: false);

    private void SlideOut()
    {
        if (_shown && !_animating)
            Slide(down: false);
    }

    private void Slide(bool down)
    {
        // Set before the move, since Y picks its target by _shown.
        _shown = down;
        _animating = true;
        Node.MoveLocalYTo(Y, SLIDE_TIME).Ease(Ease.OutQuad).OnDone(() =>
        {
            // Cleared first, or the UpdatePayoutInfo below would put the table off again.
            _animating = false;
            // Back to the first row.
            _scrollArea.Position = new Vector2(0, 1);
            if (_waitingForAnimation)
                UpdatePayoutInfo(_payouts);
        });
    }
}
