namespace Quillmarsh.Game;

public partial class IncentivizedPush
{
    /// <summary>What the player answered when asked to allow notifications.</summary>
    public enum IncentivizedPushStatus
    {
        HaventSeen, Yes, No,
    }
}
