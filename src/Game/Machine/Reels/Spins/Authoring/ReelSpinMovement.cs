namespace Quillmarsh.Game;

/// <summary>How a reel moves during one block of a sequence.</summary>
public enum ReelSpinMovement
{
    /// <summary>Shakes in place.</summary>
    Rumble = 0,
    Normal = 1,
    Reverse = 2,

    /// <summary>Swings back a little before the run; only Orvane's reels do so.</summary>
    BreatheUp = 3,

    /// <summary>Travels a few symbols along a curve.</summary>
    Nudge = 4,
    ReverseNudge = 5,

    /// <summary>Constant speed, chosen so that the reel arrives in step with another one.</summary>
    Sync = 6,

    /// <summary>Runs as long as it takes to the final board.</summary>
    Cascading = 7,
    BounceStop = 8,
    ReverseSync = 9,

    /// <summary>No reel can do this: it reports an error and stands.</summary>
    ReverseCascade = 10,

    /// <summary>Stands and fills time.</summary>
    None = 11,
    ReverseBounceStop = 12,
}

public static class ReelSpinMovements
{
    /// <summary>False for what moves a reel around its place, or not at all.</summary>
    public static bool PassesSymbols(this ReelSpinMovement movement) =>
        movement is not (ReelSpinMovement.None or ReelSpinMovement.Rumble or ReelSpinMovement.BreatheUp
            or ReelSpinMovement.BounceStop or ReelSpinMovement.ReverseBounceStop);
}
