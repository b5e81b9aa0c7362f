/*
 * Developer buttons that enter a machine by its theme id or prepare a move of the board game. The
 * first go through EnterDemo, which closes the panel and then asks the lobby to load the theme.
 * The others go through ForceMove, which writes the wished move into the running board and then
 * forces the bonus game through the same path as the plain bonus button.
 */
using Quillmarsh.Engine;
using static Quillmarsh.Game.BoardGameMoveLocation;

namespace Quillmarsh.Game;

// The machines that no lobby shows, and the moves of the board game.
public sealed partial class DebugButtonsHandler
{
    [Bindable] public void EnterPegParlour() => EnterDemo("pegparlour");
    [Bindable] public void EnterDuckboards() => EnterDemo("duckboards");
    [Bindable] public void EnterCurioBarge() => EnterDemo("curiobarge");
    [Bindable] public void EnterDucksFerry() => EnterDemo("ducksferry");
    [Bindable] public void EnterSlowTrain() => EnterDemo("slowtrain");
    [Bindable] public void EnterNightBakery() => EnterDemo("nightbakery");

    [Bindable] public void DezezUzuChests() => ForceMove(BOARD_GAME_MOVE_TYPES.TREASURE_BONUS);
    [Bindable] public void DezezUzuExtraMove() => ForceMove(BOARD_GAME_MOVE_TYPES.EXTRA_MOVE);
    [Bindable] public void DezezUzuWheel() => ForceMove(BOARD_GAME_MOVE_TYPES.COLLECT_CANNON_BALLS);
    [Bindable] public void DezezUzuPachinko() => ForceMove(BOARD_GAME_MOVE_TYPES.FREE_SPINS);

    /// <summary>The next move ends on the crown, the jackpot's field.</summary>
    [Bindable] public void DezezUzuPickX() => ForceMove(BOARD_GAME_MOVE_TYPES.NOT_SET, toJackpot: true);

    private static void EnterDemo(string themeId) => HideThen(() =>
    {
        // Checked when the callback runs, not at the press; during a state transition
        // ShouldLoadSlotMachine is not even called.
        if (UiManager.instance is { _inStateTransition: false } frame && frame.ShouldLoadSlotMachine())
            frame.HideLobbyAndLoadSlotMachine(new() { _id = themeId }, immediately: false,
                tryEnterTournament: false, currentDownload: null);
        else
            Logger.Log("A demo is entered from the lobby, with no window open.");
    });

    private void ForceMove(BOARD_GAME_MOVE_TYPES type, bool toJackpot = false)
    {
        if (DezezUzuMiniGame.instance is { } board)
        {
            // Both fields are written on each press, so a plain move clears a jackpot wish left by
            // DezezUzuPickX.
            board._dbgForceType = type;
            board._testJackpotGame = toJackpot;
        }
        else
            Logger.Log("Only Duckboards has the board game, so there is no move to prepare here.");
        // Reached without a board too: the bonus game is then forced with no move chosen.
        ForceBonusGame();
    }
}
