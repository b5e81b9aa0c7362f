/*
 * Leaves machines while a bonus game is still open, then checks that its coins are already on the
 * balance and that the next visit tells of them once without paying again. Quitting, killing and
 * going to the lobby are tried in turn on the same record. A further test checks that the missed
 * sum appears as coins even where a tournament pays in diamonds.
 */
namespace Quillmarsh.Game.Tests.BonusGames;

public sealed class CutShortTests : PlayedTest
{
    [Theory]
    [InlineData("dunescope", "pick")]
    [InlineData("kettlemere", "bonus")]
    [InlineData("luckylantern", "wheel")]
    [InlineData("vesko", "bonus")]
    public void A_bonus_game_that_was_not_seen_to_its_end_is_told_of_once_at_the_next_visit(string machine,
        string feature)
    {
        Game.StartAsRegular();
        foreach (var end in (Action[])[Game.Quit, Game.Kill, SendToLobby])
        {
            Game.Enter(machine);
            MachineFeatures.Of(machine).Single(each => each.Name == feature).Reach(Game);
            // Read while the bonus game is open. The same number must hold after leaving and after
            // both later visits, so the win is in it already.
            var coins = Game.Record.numCoins;
            var won = Model._currentSpinResultSummary!._bonusGame!.Total;
            end();
            // Delegates to the same method of the same object are equal, so this picks out the way
            // to the lobby, after which the game still runs and needs no new start.
            if (end != SendToLobby)
                Game.Start();
            Assert.Equal((coins, coins), (Game.Record.numCoins, ShownCoins));

            Game.Enter(machine);
            Game.Until(() => BigWinText.IsRunning && BigWinText.instance!._currentTextAmount == won);
            Game.TapUntil(() => Game.IsMachineAtRest);
            // Leaves again once the sum has been told of, so that a repeat would show up as a
            // machine not at rest on the next visit.
            end();
            if (end != SendToLobby)
                Game.Start();
            Game.Enter(machine);
            Assert.True(Game.IsMachineAtRest);
            Assert.Equal((coins, coins), (Game.Record.numCoins, ShownCoins));
            SendToLobby();
        }
        Game.AssertNoErrors();
    }

    [Fact]
    public void Its_coins_are_no_diamonds_where_a_tournament_pays_in_those()
    {
        // As in tournaments.txt, the 1 before the "no" lets bonus games pay in diamonds.
        Game.AnnounceTournaments("""
            kettlemere, 30, 1x, 1000000, 500, 1, 0, 0, 1, no, Regatta
            halvenrun, 30, 1x, 1000000, 500, 1, 0, 0, 1, no, Regatta
            """);
        Game.StartAsRegular();
        Game.Enter("kettlemere");
        Game.Force(ForcedWinType.Bonus);
        // The bonus is won outside a tournament and left at once, so its coins are still to be
        // told of when the tournament is entered.
        Game.PressSpin();
        SendToLobby();
        // The last spin before the missed coins are told of belongs to a tournament that pays in diamonds.
        Game.EnterTournament("halvenrun");
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        SendToLobby();

        Game.EnterTournament("kettlemere");
        Game.Until(() => BigWinText.IsRunning && BigWinText.instance!._currentTextAmount > 0);
        const string Diamond = "<sprite";
        // A diamond would appear as a sprite tag within a label's text, so no label below the win
        // text may hold one.
        Assert.DoesNotContain(BigWinText.instance!.Node.GetAllBelow<Engine.Label>(),
            label => label.Text.Contains(Diamond));
    }

    private void SendToLobby()
    {
        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        // Reaching the lobby isn't enough: while a win is still counting up, the coins shown may
        // lag behind the record.
        Game.TapUntil(() => Game.IsInLobby && !SlotMachine.IsCountingUp(), 120);
        Game.Wait(2);
    }
}
