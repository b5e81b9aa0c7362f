namespace Quillmarsh.Game;

/// <summary>An entry of a list from which one is drawn.</summary>
public class ReelSpinSequenceWithProbability
{
    public ReelSpinSequenceWithProbability()
    {
    }

    public ReelSpinSequenceWithProbability(float probability, ReelSpinSequence sequence)
    {
        this.probability = probability;
        this.sequence = sequence;
    }

    /// <summary>The entry's number of tickets, without the fraction; below 1 it takes no part.</summary>
    public float probability;

    // What the spin pays, in bets, must lie between these two where the list is filtered by it.
    public double minWinRatio;
    public double maxWinRatio;
    public ReelSpinSequence? sequence;
}
