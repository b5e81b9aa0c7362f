/*
 * Pictures what machines tell about themselves: the help and paytable of each machine at its
 * smallest and greatest bets, the standard pages with those of tournaments, and the lists of bets.
 * ReadPaytable goes through the pages and hands each one to a callback with its number, counted
 * from 0; the callbacks choose the file name or skip the page.
 */
using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

public class PaytablePictureTests
{
    [Theory]
    [MemberData(nameof(PlayedGame.MachineIds), MemberType = typeof(PlayedGame))]
    public void A_machine_explains_itself(string id)
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, HasHelp = true };
        game.Start();
        game.Enter(id);
        // A machine without help passes as well; it just leaves no such picture.
        if (UiManager.instance._currentFullScreenWindow is MachineSymbolTutorial help)
        {
            game.Wait(2.5);
            game.Picture(id == "halvenrun" ? "help" : $"help-{id}");
            help.Hide();
            game.Wait(1);
        }
        // Some machines open their paytable themselves.
        UiManager.instance._currentFullScreenWindow?.HideImmediately();
        game.Wait(0.3);
        foreach (var greatest in (bool[])[false, true])
        {
            game.BetOfAllLevels(greatest);
            var bet = greatest ? "greatest" : "smallest";
            // The file name counts from 1: the first page of halvenrun at the smallest bet becomes
            // paytable-halvenrun-smallest-1.
            game.ReadPaytable((_, number) => game.Picture($"paytable-{id}-{bet}-{number + 1}"));
        }
        game.AssertNoErrors();
    }

    [Fact]
    [Trait(GameInWindow.SHAPES, "all")]
    public void The_standard_pages_and_the_list_of_bets_are_drawn()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true };
        game.Start();
        game.Enter("halvenrun");
        OpenBets(game);
        game.Picture("bets");
        // Indexed by page number, so a fourth page on this machine would throw and fail the test.
        string[] pages = ["paytable-features", "paytable", "paytable-lines"];
        game.ReadPaytable((_, number) => game.Picture(pages[number]));
        game.DressForStandardPages();
        // Pages that share a layout also share a file name, and the last of them remains.
        game.ReadPaytable((page, _) => game.Picture($"paytable-standard-{page._currentLayout}"));
        // By its key, the second is a jackpot.
        foreach (var key in (string[])["cup", "pj"])
        {
            TournamentDataManager.instance!.StartTournament(new()
            {
                key = key,
                prizePool = 2_500_000,
                minBetAmount = 500,
                betAnte = 0.1f,
                endTime = game.UtcNow.AddHours(1),
            });
            game.ReadPaytable((page, _) =>
            {
                // The key decides which of the two layouts appears. The other pages are skipped,
                // as they were pictured above.
                if (page._currentLayout is PaytablePage.Layout.Tournament or PaytablePage.Layout.ProgressiveTournament)
                    game.Picture($"paytable-standard-{page._currentLayout}");
            });
        }
        game.AssertNoErrors();
    }

    [Fact]
    public void The_bets_on_a_cabinet_with_lamp_buttons_are_drawn()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.StartAsRegular();
        game.Enter("luckylantern");
        game.Wait(1);
        OpenBets(game);
        game.Picture("luckylantern-bets");
        game.AssertNoErrors();
    }

    private static void OpenBets(GameInWindow game)
    {
        // The bar keeps to the lower edge of the screen, so the margin is added: with a margin of
        // 128 the click goes to 860.
        game.Click(184, 732 + Engine.Stage.Margin.Y);
        game.Wait(0.5);
    }
}
