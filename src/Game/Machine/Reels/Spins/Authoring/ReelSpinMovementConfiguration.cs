using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Speed and shape of one kind of movement.</summary>
public class ReelSpinMovementConfiguration : DataAsset
{
    public ReelSpinMovement _movement;

    /// <summary>
    /// The speed, negative for backwards. Where the way follows the curve, as in a nudge, the symbols that it leads
    /// over.
    /// </summary>
    public float _symbolsPerSecond;

    /// <summary>The way travelled over a block's length, or the swing around the place; its time is 0 to 1.</summary>
    public Curve _movementCurve = new();

    /// <summary>How far a rumble swings, or the number (from 1) of the reel to be in step with.</summary>
    public float _additionalParameter;

    /// <summary>Seconds of one swing of a rumble.</summary>
    public float _timePerCycle;

    /// <summary>A copy of the speed for tools to play with; the reels don't go by it.</summary>
    public float _realSpeed { get; private set; }

    public float GetSpeed() => _symbolsPerSecond;

    public void ResetSpeed() => _realSpeed = _symbolsPerSecond;

    public void ModifySpeed(float modifier) => _realSpeed *= modifier;

    /// <summary>Lets a rumble swing as often a second as the speed says.</summary>
    public void UpdateRumbleValues() => _timePerCycle = 1 / _symbolsPerSecond;
}
