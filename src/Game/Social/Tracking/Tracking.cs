namespace Quillmarsh.Game;

/// <summary>Reports how far new players get, and how they play.</summary>
public partial class Tracking
{
    public static Tracking? instance;

    public Tracking(Brain brain)
    {
        instance = this;
    }

    /// <summary>Notes what a new player has reached; true when it is the first time.</summary>
    public static bool CompleteObjective(TrackingObjective objective) => false;
}
