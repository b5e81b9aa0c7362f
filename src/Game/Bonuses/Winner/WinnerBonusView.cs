namespace Quillmarsh.Game;

/// <summary>What the winner bonus has to show at the end of a spin.</summary>
public static class WinnerBonusView
{
    /// <summary>A goal was passed in this round.</summary>
    public static bool _gotLevelUp;

    /// <summary>The round has ended, and its reward waits.</summary>
    public static bool _gotReward;
}
