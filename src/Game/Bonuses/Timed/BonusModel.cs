namespace Quillmarsh.Game;

/// <summary>The rule for how often the timed bonus comes.</summary>
public static class BonusModel
{
    /// <summary>Seconds from one collection to the next; paying players have a time of their own.</summary>
    public static float GetBonusTime(Brain brain) =>
        brain.IsPayer() ? brain._tuningData!.hourlyCollectTimePayer : brain._tuningData!.hourlyCollectTime;
}
