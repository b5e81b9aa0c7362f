namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    public SlotMachine Machine => SlotMachine.instance!;

    /// <summary>Goes to a machine without touching its card, and waits until it can be played.</summary>
    public void Enter(string themeId)
    {
        var frame = UiManager.instance;
        frame.HideLobbyAndLoadSlotMachine(UiManager.GetThemeLobbyConfig(themeId)!, false, false, null);
        Until(() => Machine._themeLoaded && !frame._inStateTransition);
        Wait(0.5);
    }

    /// <summary>Decides what the next spin brings.</summary>
    public void Force(ForcedWinType outcome) => Machine._model!._nextSpinForcedWinOverride = new() { _fromWin = outcome, _toWin = outcome };
}
