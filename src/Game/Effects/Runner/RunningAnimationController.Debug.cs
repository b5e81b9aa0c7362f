using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The buttons of the developers' panel in the scene.
public sealed partial class RunningAnimationController
{
    public Node? _debugUI;

    /// <summary>Shows the panel or hides it. One of its buttons pays, so only administrators ever see it.</summary>
    public void ShowDebugUi(bool shown) => _debugUI?.Active = shown && DataPersister.IsAdmin;

    [Bindable]
    public void ResetButton()
    {
        _runnerTargetSpeed = 0;
        _runnerCurrentSpeed = 0;
    }

    /// <summary>Jumps on the spot, to the usual height.</summary>
    [Bindable]
    public void DebugJump() => Jump(highJump: false, height: -1);

    [Bindable]
    public void DebugJumpToRandomSymbol()
    {
        var symbols = ReelManagerView.instance!.GetSymbols(Dice.Shared.Next(5), includeExtra: false)!;
        var target = symbols[Dice.Shared.Next(3)].GetPosition(includeOffset: false);
        JumpAtTarget(FromReels(target), onTargetHit: null, onComplete: null);
    }

    [Bindable]
    public void IncrementGroundMod(float value) => _groundSpeedMod = Math.Max(_groundSpeedMod + value, 1);

    [Bindable]
    public void IncrementAcceleration(float value) => _runnerAccel = Math.Max(_runnerAccel + value, 0.1f);

    /// <summary>Ends the bonus game that runs, or starts one.</summary>
    [Bindable]
    public void DebugToggleCameraTransition()
    {
        if (VeskoBonusGame.instance.OrNull() is { } game)
            game.EndBonusGame();
        else
        {
            _slotMachine.ResetSymbolsAndPaylineForSpin();
            _slotMachine.DebugForceMiniGame();
        }
    }
}
