/*
 * Makes sure that the lobby does not wait for an offer before its cards move and load.
 */
namespace Quillmarsh.Game.Tests;

public sealed class ComingToLifeTests : LobbyTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void Cards_move_and_those_further_out_load_though_no_offer_comes(int minutesAfterTheFirstStart)
    {
        // The server sends offers, but none in a player's first half hour.
        Game.ServerOptions.SendsPromotions = true;
        Game.Start();
        if (minutesAfterTheFirstStart > 0)
            Game.ComeBackAfter(TimeSpan.FromMinutes(minutesAfterTheFirstStart));

        Game.Until(() => Lobby._currentlyAnimatingTiles.Count > 0, 20);
        // Twenty more machines reach far beyond the screen, so the wait ends only when distant
        // cards are loaded too.
        AddMachines(20);
        Game.Until(() => ShownCards.Count() == MachineTiles.Count, 40);
    }
}
