namespace Quillmarsh.Game;

/// <summary>
/// What the record keeps of a machine's free spins beside their number,
/// until the last is played. The members' names are its stored form.
/// </summary>
public sealed class FreeSpinSeries
{
    /// <summary>The cost of the spin that won the free spins: they pay by it, whatever is bet in between.</summary>
    public double bet;

    /// <summary>The coins that the free spins have brought so far, with those of the spin that won them.</summary>
    public double won;

    public int played;

    /// <summary>The tournament that the free spins were won in, if any.</summary>
    public string tournament = "";
}
