namespace Quillmarsh.Game;

/// <summary>What the record keeps of a machine's free spins beside their number, until the last is played. The members' names are its stored form.</summary>
public sealed class FreeSpinSeries
{
    /// <summary>The cost of the spin that won them: they pay by it, whatever is bet in between.</summary>
    public double bet;

    /// <summary>The coins that they have brought so far, with those of the spin that won them.</summary>
    public double won;

    public int played;

    /// <summary>The tournament that they were won in, if any.</summary>
    public string tournament = "";
}
