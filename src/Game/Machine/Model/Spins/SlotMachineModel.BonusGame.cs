using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    private const string UNSEEN_BONUS_KEY_PREFIX = "unseen_bonus_game_";

    /// <summary>The coins of a bonus game that was won on this machine and not seen to its end; they have been paid.</summary>
    public double UnseenBonusGame
    {
        get => _data.genericKeyValueCollection.GetDoubleOrDefault(UNSEEN_BONUS_KEY_PREFIX + _themeConfig!._id, 0);
        set
        {
            if (value == 0)
                _data.genericKeyValueCollection.Remove(UNSEEN_BONUS_KEY_PREFIX + _themeConfig!._id);
            else
                _data.genericKeyValueCollection.Set(UNSEEN_BONUS_KEY_PREFIX + _themeConfig!._id, value);
        }
    }

    /// <summary>Plays the bonus game that a spin has won, and gives the player what it brings; once for each spin.</summary>
    public void BookBonusGame(SpinResultSummary summary)
    {
        if (summary is not { _minigamePlays: > 0, _bonusGame: null } || _themeConfig!._genericMiniGamePrefab?.Get<IBonusGame>() is not { } game)
            return;
        summary._bonusGame = game.Decide(this, summary._minigamePlays);
        double won = summary._bonusGame.Total;
        if (_tdm?.VeradunStyleTournamentPoints() == true)
            _tdm.AddPointsToModel(won, false);
        else
        {
            AddCoins(won, addToView: false);
            UnseenBonusGame = won + summary._bonusGame.Jackpot;
            if (_tdm?.IsTournamentKeyStillValid(summary._tournamentKey) == true)
                _tdm.AddPointsToModel(won * _tdm.GetTournamentPointRatio(), false);
        }
        OnWon.Raise(won, won + summary._totalPayout);
        OnBonusGamePlayed(++_data.bonusGamesPlayed);
    }
}
