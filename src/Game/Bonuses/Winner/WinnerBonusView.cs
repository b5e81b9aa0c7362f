using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bar that fills with the winnings of a round.</summary>
public partial class WinnerBonusView : Component
{
    /// <summary>A goal was passed.</summary>
    public static bool _gotLevelUp;

    /// <summary>The round has ended, and its reward waits.</summary>
    public static bool _gotReward;
}
