namespace Quillmarsh.Game;

/// <summary>Which bets of a level a theme offers, as the edition's settings write it.</summary>
public class BetRangeOverride
{
    public string _theme = "";

    /// <summary>Places in the level's bets, such as 0-3,5.</summary>
    public string _betRange = "";

    public int defaultBetIndex;
}
