/*
 * Plays the board game of the Duckboards demo machine: a spin started by a debug button begins a
 * turn, the token comes to a field, and the game of that field pays. The constructor enters the
 * machine, so each test begins at the reels. Board and Field are looked up anew at each use,
 * because the board is gone once the player is in the lobby.
 */
using Quillmarsh.Engine;
using static Quillmarsh.Game.BoardGameMoveLocation.BOARD_GAME_MOVE_TYPES;

namespace Quillmarsh.Game.Tests;

public sealed class BoardGameTests : PlayedTest
{
    public BoardGameTests()
    {
        Game.StartAsAdmin();
        Game.EnterDemo("Duckboards");
    }

    private static DezezUzuMiniGame Board => DezezUzuMiniGame.instance!;

    private BoardGameMoveLocation Field => Board._fields[Board.PlaceOfToken(Model)];

    // The crown's field has no type of its own.
    [Theory]
    [InlineData("Board: chests", TREASURE_BONUS, "Treasure Chests")]
    [InlineData("Board: wheel", COLLECT_CANNON_BALLS, "Prize Wheel")]
    [InlineData("Board: pachinko", FREE_SPINS, "Pachinko")]
    [InlineData("Board: crown", NOT_SET, "Crown Jackpot")]
    [InlineData("Board: extra move", EXTRA_MOVE, null)]
    public void A_turn_ends_in_the_game_of_its_field_which_pays_once_and_frees_the_reels(string button,
        BoardGameMoveLocation.BOARD_GAME_MOVE_TYPES firstField, string? name)
    {
        var ledger = new Ledger(Game);
        var paid = new List<(string Name, double Coins)>();
        // Each end of a mini-game adds an entry, so a second payment would make Assert.Single fail
        // further down.
        Machine.OnEndMinigame += (game, prize) => paid.Add((game._name, prize!._quantity));
        Game.SpinInto<BoardGameTurn>(button);
        // The button's wish holds for one turn.
        Assert.Equal((NOT_SET, false), (Board._dbgForceType, Board._testJackpotGame));
        // The title is that of the field reached first. Waiting for it before tapping proves that
        // the turn came by there, even when an extra move then leads elsewhere.
        var title = Array.Find(Board._fields, field => field._type == firstField)!._title;
        Game.Until(() => World.Root.GetAllBelow<Label>().Exists(label => label.Text == title));
        Game.TapUntil(() => Game.IsMachineAtRest);

        var prize = Assert.Single(paid);
        // An extra move leads on to any other field.
        Assert.Equal(name ?? Field._game!.Get<MiniGameBase>()!._name, prize.Name);
        Assert.True(prize.Coins > 0);
        Assert.Equal(1, Game.Record.bonusGamesPlayed);
        ledger.Check(button);
        AssertTokenStandsOn(Field);
        Assert.Empty(World.Root.GetAllBelow<MiniGameBase>());
        // A plain spin can't run to its end if the turn still holds the reels.
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        Game.AssertNoErrors();
    }

    [Fact]
    public void Sent_to_the_lobby_in_a_turn_the_player_leaves_no_game_behind_and_finds_the_token_again()
    {
        Game.SpinInto<PachinkoGame>("Board: pachinko");
        UiManager.instance.ShowLobby();
        Game.UntilBackInLobby();
        Assert.Empty(World.Root.GetAllBelow<MiniGameBase>());
        Assert.Null(DezezUzuMiniGame.instance);

        Game.Until(() => Game.IsInLobby);
        Game.EnterDemo("Duckboards");
        // Pachinko's field goes by this name.
        Assert.Equal(FREE_SPINS, Field._type);
        // The board was gone in the lobby, so the new one has to put its token where the model
        // says it stands.
        AssertTokenStandsOn(Field);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Its_tickets_light_one_by_one_with_those_on_the_reels_and_go_out_with_the_next_spin()
    {
        var lit = new List<int>();
        var seen = 0;
        Machine.OnReelStopLate += reel =>
        {
            var cells = Model._symbolCollectionManagerModel._finalBoard[reel];
            // A reel counts once, however many bonus symbols it holds, and the board's counter
            // must agree at each stop.
            if (cells.Any(cell => cell._symbolValue == SymbolValue.Hi_Bonus))
                seen++;
            Assert.Equal(seen, Board._tripleSymbolEffect!._animationCounter);
            lit.Add(seen);
        };
        Game.Force(ForcedWinType.Bonus);
        Game.PlaySpin();
        Assert.Equal(3, lit[^1]);

        // Starting again from 0 makes the handler fail at the first reel if the lights of the spin
        // before are still counted.
        seen = 0;
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        Game.AssertNoErrors();
    }

    /// <summary>
    /// The token's depth is set to 0 before comparing, so that it may be drawn at another depth
    /// than the field.
    /// </summary>
    private static void AssertTokenStandsOn(BoardGameMoveLocation field) =>
        Assert.Equal(field.Node.LocalPosition, Board._token.Node.LocalPosition with { Z = 0 });
}
