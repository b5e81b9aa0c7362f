using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    private const int TAPS_BESIDE_A_WINDOW = 8;

    private Node? _tapped;
    private int _taps;

    private bool WaitsForTap => UiManager.instance._state == UiState.FullScreenWindow
        || Machine._inFreeSpinsStartScreen
        || Machine._state == SlotMachine.State.MinigGame
        || BigWinText.instance?._isBlockingFlow == true;

    /// <summary>The buttons below a node that a click on their middle would press.</summary>
    public static List<Button> ButtonsInReach(Node node) => node.GetAllBelow<Button>().FindAll(IsInReach);

    private static bool IsInReach(Button button)
    {
        if (!button.AcceptsInput)
            return false;
        var share = ShareOfScreen(PlaceOf(button.Node));
        var isOnScreen = share.X is >= 0 and <= 1 && share.Y is >= 0 and <= 1;
        return isOnScreen && Picking.ControlAt(new Vector2(share.X, 1 - share.Y) * Stage.Size) == button;
    }

    // A window is first asked to go by a tap beside it, since its buttons may buy something or lead away.
    private void Tap()
    {
        var pick = World.Root.GetBelow<OptionPickScreen>();
        List<Button> options = pick == null ? [] : ButtonsInReach(pick.Node);
        if (options.Count > 0)
        {
            Click(options[0].Node);
            return;
        }
        var window = UiManager.instance._currentFullScreenWindow as Component;
        var screen = (window ?? World.Root.GetAllBelow<MiniGameBase>().FirstOrDefault()).OrNull()?.Node;
        _taps = screen == _tapped ? _taps + 1 : 0;
        _tapped = screen;
        var wantsButton = screen != null && BigWinText.instance?._isBlockingFlow != true
            && (window is not FullScreenWindow || _taps >= TAPS_BESIDE_A_WINDOW);
        List<Button> buttons = wantsButton ? ButtonsInReach(screen!) : [];
        if (buttons.Count > 0)
            Click(buttons[_taps % buttons.Count].Node);
        else
            // In the middle, just above the bottom bar.
            Click(683, 668 + Stage.Margin.Y);
    }
}
