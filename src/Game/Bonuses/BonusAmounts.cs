namespace Quillmarsh.Game;

/// <summary>The three parts of a daily or timed bonus.</summary>
public readonly record struct BonusAmounts(float Base, float Returning, float Vip)
{
    /// <summary>The amounts and the server's time are known; without both no bonus is due.</summary>
    public static bool AreKnown =>
        TuningDataManager.HasTuning && ServerTimeManager.instance?._hasServerTime == true;

    /// <summary>What the player gets.</summary>
    public float Total => Base + Returning + Vip;

    /// <summary>Coming back raises the plain amount, and the player's VIP level raises both.</summary>
    public static BonusAmounts For(float plain, float returningMultiplier, bool isReturning)
    {
        var returning = isReturning ? plain * (returningMultiplier - 1) : 0;
        var vip = 0f;
        var model = Brain.instance._vipManagerModel;
        if (model?.GetCurrentLevel() >= 1)
            vip = (plain + returning) * model.GetCurrentDailyGiftMultiplier() - plain - returning;
        return new(plain, returning, vip);
    }
}
