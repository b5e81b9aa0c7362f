using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    private const int HOURS_BETWEEN_IDENTITY_SCREENS = 20;

    /// <summary>The joined tournament has its machine.</summary>
    public bool _tournamentActive { get; private set; }

    // A round whose last score has gone out counts no further spin.
    string ISpinTournament.Key => _joined?.IsOver == false ? _joined.Key : "";
    double ISpinTournament.MinBetAmount => _data?.minBetAmount ?? 0;
    double ISpinTournament.BigWinPoints => _data?.bigWinPoints ?? 0;

    /// <summary>A tournament is joined; a jackpot counts as one only if asked.</summary>
    public bool TournamentActive(bool includeProgressive) =>
        _data is { } tournament && (includeProgressive || !tournament.IsProgressiveTournament());

    /// <summary>The joined tournament is a jackpot.</summary>
    public bool ProgressiveTournamentActive() => _data?.IsProgressiveTournament() == true;

    /// <summary>The player's level is too low for the joined tournament.</summary>
    public bool IsTournamentLocked() => Brain.instance._xp?._expLevel < _data?.GetLockLevel();

    /// <summary>A spin at the present bet would count.</summary>
    public bool IsBettingInTournament(bool includeProgressive) =>
        TournamentActive(includeProgressive) && !IsTournamentLocked()
            && Machine?.GetBetAmount(dropToLowestIfOutOfRange: false) >= _data!.minBetAmount;

    /// <summary>The player may take part on this machine; if asked, only when it has a bet that counts.</summary>
    public bool CanPlayInTournament(bool checkBetAmount) =>
        _data != null && _tournamentActive && Machine != null && !IsTournamentLocked()
            && (!checkBetAmount || GetMinBetIndex() != -1);

    /// <summary>The tournament that a spin began in is still the joined one.</summary>
    public bool IsTournamentKeyStillValid(string key) => key.IsNotEmpty() && key == _data?.key;

    /// <summary>Joins in the lobby, so that the leaderboard is there when the machine is.</summary>
    public void JoinFromLobby(Tournament tournament)
    {
        PersistedDataLog.GetLog()?.playedTournament = true;
        Join(tournament);
    }

    /// <summary>
    /// Starts the tournament that was joined in the lobby,
    /// else the machine's first running one if the machine was entered for that.
    /// </summary>
    public void PotentiallyStartTournament()
    {
        var frame = UiManager.instance;
        if (_tournamentActive || !frame.InSlotMachine || !frame._enterTournament)
            return;
        var tournament = _data ?? LiveTournament(frame.GetCurrentGameStateTheme());
        if (tournament != null)
            StartTournament(tournament);
    }

    /// <summary>Joins a tournament on the loaded machine and asks for its leaderboard.</summary>
    public void StartTournament(Tournament tournament)
    {
        if (_data != tournament)
            Join(tournament);
        _tournamentActive = true;
        TournamentGameUiPanel.instance.OrNull()?.UpdateUi(response: null);
        AddPointsToModel(points: 0, updateUI: true);
        // The bet is shown anew, with the ante.
        SlotMachine.instance.OrNull()?.ChangeBetIndex(step: 0, dropToLowestIfOutOfRange: false);
    }

    /// <summary>Leaves the joined tournament, or sees it end; what the player has earned in it is posted.</summary>
    public void EndTournament(bool endOfTournament)
    {
        if (_joined == null)
            return;
        Logger.Log("TBI: ENDING TOURNAMENT!");
        if (!_joined.IsOver && GetBetScore() > 0)
        {
            PostTournamentScore(endOfTournament, forceSendSameScore: false);
            // A machine that is busy shows the results itself when it has finished.
            if (endOfTournament && IsMachineAtRest)
                UiManager.instance.ShowTournamentResultsScreen(data: null);
        }
        Leave(endOfTournament);
    }

    /// <summary>
    /// Joins the tournament that a machine's free spins were won in, since they pay and count there;
    /// false when it is over, or there are none.
    /// </summary>
    public bool JoinForFreeSpins(string themeId)
    {
        var key = SlotMachineModel.GetFreeSpins(DataPersister.instance._data!, themeId)?.tournament;
        if (key.IsEmpty())
            return false;
        var tournament = Array.Find(_tournaments, listed => listed.key == key && GoesOn(listed));
        if (tournament == null)
            return false;
        if (_data?.key != key)
            Join(tournament);
        return true;
    }

    /// <summary>Now and then shows a player without a name of his own how the others see him.</summary>
    public void PotentiallyShowFacebookIdentityScreen()
    {
        if (!CanPlayInTournament(checkBetAmount: true) || DataPersister.instance._FacebookUserId.IsNotEmpty())
            return;
        var lastTime = PersistedDataLog.GetLog()?.lastTimeShownTornamentIdentity;
        if (lastTime < WallClock.Now.AddHours(-HOURS_BETWEEN_IDENTITY_SCREENS))
            UiManager.instance.ShowTournamentFacebookIdentityScreen();
    }

    private void Join(Tournament tournament)
    {
        _joined = StandingIn(tournament);
        _joined.CatchUp(tournament);
        _ended = null;
        _joined.Data = tournament;
        Logger.Log($"TV2: Joining tournament: {tournament.key} Info: {tournament}");
        _joined.Post(isFirst: true);
    }

    private void Leave(bool isOver)
    {
        if (_joined != null)
            JackpotCounterManager.instance!._blockUpdateKeys.Remove(_joined.Key);
        _joined = null;
        _tournamentActive = false;
        if (isOver)
            TournamentGameUiPanel.instance.OrNull()?.ResetUI();
    }
}
