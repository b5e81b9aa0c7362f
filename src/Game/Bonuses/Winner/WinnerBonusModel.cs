namespace Quillmarsh.Game;

/// <summary>Rewards winning much within a number of spins.</summary>
public static partial class WinnerBonusModel
{
    /// <summary>Counts a spin's coins towards the goal.</summary>
    public static void UpdateWinnerBonus(double coinAmount) { }
}
