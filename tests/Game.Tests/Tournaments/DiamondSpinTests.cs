/*
 * Checks how a game tells what free spins and bonus games pay: diamonds in a tournament that pays
 * them, and the number of free spins on a machine without a start screen. The tournament tests go
 * through EnterForDiamonds, force a result, spin, and then read labels and sprites out of the
 * running scene. xunit builds a new object for each case, so no state passes from one PlayedGame
 * to the next.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Free spins that pay no coins say so before they begin.</summary>
public sealed class DiamondSpinTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("halvenrun")]
    [InlineData("ostrelay")]
    [InlineData("millwend")]
    [InlineData("kettlemere")]
    [InlineData("motharia")]
    [InlineData("emberloaf")]
    [InlineData("luckylantern")]
    public void In_a_tournament_that_pays_diamonds_a_machine_opens_diamond_spins(string machine)
    {
        EnterForDiamonds(machine);
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();

        _game.Until(() => World.Root.GetBelow<DiamondSpins>() != null, 30);
        _game.Wait(0.1);

        var screen = World.Root.GetBelow<DiamondSpins>()!;
        var texts = screen.Node.GetAllBelow<Label>(includeHidden: true).ConvertAll(label => label.Text);
        // The title may be a picture or a text, so either proof is enough. Hidden labels are in
        // the list too.
        Assert.True(screen._title?.Sprite?.Name == "wins/diamond-spins"
            || texts.Exists(text => text.Contains("DIAMOND SPINS")));
        Assert.DoesNotContain(texts, text => text.Contains("FREE SPINS"));
        _game.AssertNoErrors();
    }

    [Theory]
    [InlineData("kettlemere")]
    [InlineData("luckylantern")]
    public void The_last_win_of_a_bonus_game_that_pays_diamonds_is_no_coins(string machine)
    {
        EnterForDiamonds(machine);
        // The spin itself must pay nothing and bring no free spins, so that the last win can only
        // come from the bonus game.
        _game.Force(spin => spin._minigamePlays > 0 && spin._freeSpins == 0 && spin._totalPayout == 0);
        _game.PlaySpin();

        Assert.Equal($"{Label.Icon}{_game.Machine._bonusGameWinnings:N0}",
            CreditBalance.instanceLastWin!._textBox!.text);
    }

    [Fact]
    public void A_machine_without_a_start_screen_tells_on_the_banner_what_was_won()
    {
        _game.StartAsAdmin();
        _game.EnterDemo("Peg Parlour");
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();

        _game.Until(() => World.Root.GetAllBelow<Label>().Exists(label => label.Text == "10 FREE SPINS WON!"), 30);
        // Fewer than 10 spins left proves that the free spins begin after the banner.
        _game.TapUntil(() => _game.Machine._model!._numFreeSpins < 10);
        _game.AssertNoErrors();
    }

    private void EnterForDiamonds(string machine)
    {
        // The columns are explained in tournaments.txt; the 1 before "no" stands for diamonds.
        _game.AnnounceTournaments($"{machine}, 30, 1x, 1000000, 500, 1, 0, 0, 1, no, Regatta");
        // The tournament is announced before the game starts, and entered last.
        _game.StartAsRegular();
        _game.EnterTournament(machine);
    }
}
