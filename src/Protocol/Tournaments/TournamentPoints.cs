namespace Quillmarsh.Protocol;

/// <summary>
/// What a bet is worth in a tournament that counts diamonds; the server's made-up rivals play by the same rules.
/// </summary>
public static class TournamentPoints
{
    public static double OfSpin(double bet) => bet <= 1 ? 0 : Math.Round(Math.Pow(Math.Log2(bet) * bet, 0.3) / 3);

    public static double OfBigWin(double bet) => Math.Round(bet / 10);
}
