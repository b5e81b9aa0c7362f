namespace Quillmarsh.Game;

/// <summary>The bets that one machine offers out of the whole table.</summary>
public class BetRangeOverride
{
    public string _theme = "";

    /// <summary>Places in the table, such as "0-3,5"; null offers all.</summary>
    public string? _betRange;

    /// <summary>Where among the offered bets a player starts; counts only beside a range.</summary>
    public int defaultBetIndex;
}
