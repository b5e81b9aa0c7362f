namespace Quillmarsh.Game;

/// <summary>The offer of a reward for allowing notifications; the device's log keeps its answer.</summary>
public static class IncentivizedPush
{
    /// <summary>What the player answered when asked to allow notifications.</summary>
    public enum IncentivizedPushStatus
    {
        HaventSeen, Yes, No,
    }
}
