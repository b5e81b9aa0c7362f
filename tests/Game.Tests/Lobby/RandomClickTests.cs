/*
 * Plays ten minutes of game time with random input in each edition and then checks that the lobby
 * can still be used. RandomPlayer acts and the loop counts the windows and machine visits that
 * result. Afterwards the player returns to the lobby, opens the options and enters a machine by
 * its card.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class RandomClickTests
{
    private static UiManager Frame => UiManager.instance;

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Ten_minutes_of_clicks_anywhere_leave_a_lobby_that_answers(GameGeneration edition)
    {
        using var game = new PlayedGame { HasDailyBonus = true, HasBonuses = true };
        game.ChooseEdition(edition);
        game.Start();
        // Seeded by the edition, and shared with the player, so an edition draws the same numbers
        // on every run.
        var random = new Random((int)edition);
        var player = new RandomPlayer(game, random);
        var windows = 0;
        var visits = 0;
        var wasCovered = false;
        var wasAway = false;

        var end = Time.Now + 600;
        while (Time.Now < end)
        {
            player.DoAnything();
            // The product of two draws favours short waits: 0.15 s on average, and below 0.6 s.
            game.Wait(random.NextDouble() * random.NextDouble() * 0.6);
            var isCovered = Frame._currentFullScreenWindow != null;
            var isAway = Frame._parentState == UiState.SlotMachine;
            // Only the change from uncovered to covered counts, so a window that stays open over
            // many turns is one window.
            if (isCovered && !wasCovered)
                windows++;
            if (isAway && !wasAway)
                visits++;
            wasCovered = isCovered;
            wasAway = isAway;
        }
        player.FindTheWayBack();

        game.Click(LobbyTopBar.instance!._optionsButton!);
        game.Until(() => OptionsScreen.instance?.Shown() == true, 2);
        player.FindTheWayBack();
        game.EnterByCard("halvenrun");
        game.AssertNoErrors();
        // Guards against a run that passes because its clicks reached next to nothing.
        Assert.True(windows >= 10 && visits >= 3, $"the clicks opened only {windows} windows and {visits} machines");
    }
}
