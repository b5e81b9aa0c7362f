namespace Quillmarsh.Game;

/// <summary>What the player has done in one tournament.</summary>
public class TournamentStatistic
{
    public double totalBet;
    public double score;
    public int numSpins;
    public int numBigWins;
    public double bonusGameDiamonds;
}
