using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    /// <summary>
    /// The coins of a bonus game that was won on this machine
    /// and not seen to its end; they have been paid.
    /// </summary>
    public double UnseenBonusGame
    {
        get => _data.genericKeyValueCollection.GetDoubleOrDefault(UnseenBonusKey, 0);
        set
        {
            _data.genericKeyValueCollection.Set(UnseenBonusKey, value);
            SaveSoon();
        }
    }

    private string UnseenBonusKey => "unseen_bonus_game_" + _themeConfig!._id;

    /// <summary>
    /// Plays the bonus game that a spin has won,
    /// and gives the player what it brings; once for each spin.
    /// </summary>
    public void BookBonusGame(SpinResultSummary summary)
    {
        bool hasWonGame = summary is { _minigamePlays: > 0, _bonusGame: null };
        if (!hasWonGame || _themeConfig!._genericMiniGamePrefab?.Get<IBonusGame>() is not { } game)
            return;
        summary._bonusGame = game.Decide(this, summary._minigamePlays);
        double won = summary._bonusGame.Total;
        if (!summary._paysDiamonds)
        {
            AddCoins(won, addToView: false);
            UnseenBonusGame = won + summary._bonusGame.Jackpot;
        }
        if (_tdm?.IsTournamentKeyStillValid(summary._tournamentKey) == true)
        {
            summary._bonusGamePoints = summary._paysDiamonds ? won : won * _tdm.GetTournamentPointRatio();
            _tdm.AddPointsToModel(summary._bonusGamePoints, updateUI: false);
        }
        OnWon.Raise(won, won + summary._totalPayout);
        _data.bonusGamesPlayed++;
        OnBonusGamePlayed(_data.bonusGamesPlayed);
    }
}
