using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Plays a theme's flourish of three seconds after a win, unless the opening of free spins has the stage.
/// </summary>
public sealed class CustomWinAnimation : Component
{
    private const float Length = 3;

    /// <summary>Made in the middle of the reels.</summary>
    public Template? _animationPrefab;

    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnPayout += Play;
    }

    protected override void OnDestroyed() => _slotMachine?.OnPayout -= Play;

    private void Play()
    {
        var hasWon = _slotMachine!._model!._currentSpinResultSummary?._totalPayout > 0;
        var isStageTaken = Get<CustomFreeSpinsTriggerAnimation>()?._triggered == true;
        if (!hasWon || isStageTaken)
            return;
        if (_animationPrefab == null)
            Logger.LogError("Animation not set.");
        _slotMachine.SpawnOverReels(_animationPrefab, Node)?.Destroy(Length);
    }
}
