using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    string ISpinTournament.Key => _data?.key ?? "";
    double ISpinTournament.MinBetAmount => _data?.minBetAmount ?? 0;
    double ISpinTournament.BigWinPoints => _data?.bigWinPoints ?? 0;

    /// <summary>A tournament is joined; a jackpot counts as one only if asked.</summary>
    public bool TournamentActive(bool includeProgressive) => _data != null && (includeProgressive || !_data.IsProgressiveTournament());

    /// <summary>The joined tournament is a jackpot.</summary>
    public bool ProgressiveTournamentActive() => _data?.IsProgressiveTournament() == true;

    /// <summary>The player's level is too low for the joined tournament.</summary>
    public bool IsTournamentLocked() => Brain.instance._xp?._expLevel < _data?.GetLockLevel();

    /// <summary>A spin at the present bet would count.</summary>
    public bool IsBettingInTournament(bool includeProgressive) =>
        TournamentActive(includeProgressive) && !IsTournamentLocked() && Machine?.GetBetAmount(false) >= _data!.minBetAmount;

    /// <summary>The player may take part on this machine; if asked, only when it has a bet that counts.</summary>
    public bool CanPlayInTournament(bool checkBetAmount) =>
        _data != null && Machine is { } machine && !IsTournamentLocked()
        && (!checkBetAmount || _data.minBetAmount > 0 && machine._minBetAmount <= _data.minBetAmount && _data.minBetAmount <= machine._maxBetAmount);

    /// <summary>The tournament that a spin began in is still the joined one.</summary>
    public bool IsTournamentKeyStillValid(string key) => key.IsNotEmpty() && key == _data?.key;

    /// <summary>Joins the first running tournament of the machine, if that was entered for one.</summary>
    public void PotentiallyStartTournament()
    {
        if (_data == null && UiManager.instance is { InSlotMachine: true, _enterTournament: true } frame && LiveTournament(frame.GetCurrentGameStateTheme()) is { } tournament)
            StartTournament(tournament);
    }

    /// <summary>Joins a tournament and asks for its leaderboard.</summary>
    public void StartTournament(Tournament tournament)
    {
        _data = tournament;
        Logger.Log($"TV2: Joining tournament: {tournament.key} Info: {tournament}");
        AddPointsToModel(0, true);
        TournamentGameUiPanel.instance.OrNull()?.UpdateUi(true);
        // The bet is shown anew, with the ante.
        SlotMachine.instance.OrNull()?.ChangeBetIndex(0, false);
        PostFirstScore();
    }

    /// <summary>Leaves the joined tournament, or sees it end; what the player has earned in it is posted.</summary>
    public void EndTournament(bool endOfTournament)
    {
        if (_data == null)
            return;
        Logger.Log("TBI: ENDING TOURNAMENT!");
        if (GetBetScore() > 0)
        {
            PostTournamentScore(endOfTournament, false);
            if (endOfTournament)
                UiManager.instance.ShowTournamentResultsScreen(null);
        }
        _data = null;
        (_response, _currentPlayerRank, _currentWinnings) = (null, null, 0);
        (_lastSent, _lastUpdateScore, _postTime) = (null, 0, null);
    }
}
