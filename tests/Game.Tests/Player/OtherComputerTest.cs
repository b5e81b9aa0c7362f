using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Prizes that wait for a player who also sits down at another computer.</summary>
public abstract class OtherComputerTest : PlayedTest
{
    protected const double PRIZE = 200_000_000;

    // machine, minutes, least bet, coin pool, experience pool, level, ante, gems, big-win points, jackpot, name
    // 1x is the machine's middle bet. Alone in the round, the player takes a fifth of the pool.
    protected const string ROUNDS = "halvenrun, 30, 1x, 1000000000, 0, 1, 0, 0, 0, no, Regatta";

    private static readonly string[] YES = ["PLAY HERE", "COLLECT", "TAKE", "TAKE IT", "SPIN", "OK"];

    /// <summary>Lets the server offer prizes of that kind, and no others.</summary>
    protected void Announce(string kind)
    {
        Game.AnnounceTournaments(kind switch
        {
            "tournament" => ROUNDS,
            "jackpot" => $"halvenrun, 5000000, 1, {PRIZE}, 0, 1, 0, 0, 0, yes, Hoard",
            _ => "",
        });
        if (kind != "offer")
            return;
        Game.KeepOffers(["offer-marsh-gift"]);
        var offer = Path.Combine(Game.ServerOptions.ContentFolder, "promos", "offer-marsh-gift.json");
        File.WriteAllText(offer, File.ReadAllText(offer).Replace("50000", $"{PRIZE}"));
        Game.ServerOptions.SendsPromotions = true;
    }

    /// <summary>Plays one spin in the tournament, and lets its score go out.</summary>
    protected void PlayRound(ForcedWinType outcome)
    {
        Game.EnterTournament("halvenrun");
        Game.Force(outcome);
        Game.PlaySpin();
        Game.Wait(5);
    }

    /// <summary>Says yes to all that comes, and takes the game that the server has.</summary>
    protected void TakeWhatComes(int seconds = 15)
    {
        for (var second = 0; second < seconds; second++)
        {
            Game.Wait(1);
            if (UiManager.instance._currentFullScreenWindow is not FullScreenWindow window
                || !window.CanHide(overrideAdvance: true))
                continue;
            if (window is CloudSyncDialog)
                Choose(ownSave: false);
            else if (window.Node.GetAllBelow<Label>().Find(label => YES.Contains(label.Text)) is { } button)
                Game.Click(button.Node);
            else
                Game.Type(Key.Escape);
        }
    }

    /// <summary>Answers which of two games counts, and waits until it is loaded.</summary>
    protected void Choose(bool ownSave)
    {
        var choice = Game.Window<CloudSyncDialog>();
        Game.Click((ownSave ? choice._card1 : choice._card2)!.Node.GetBelow<Button>()!.Node);
        Game.Until(() => !UiManager.instance._getNewestSave);
    }
}
