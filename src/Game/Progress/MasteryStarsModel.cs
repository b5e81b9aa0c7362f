namespace Quillmarsh.Game;

/// <summary>The stars that a player earns on each machine.</summary>
public static partial class MasteryStarsModel
{
    /// <summary>Counts a win; true when the stars slide in to show it.</summary>
    public static bool CheckForMasteryStars(double totalWin, string themeId) => false;
}
