using System.Security.Cryptography;
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>
/// The made-up guests of a round. All their spins are drawn from its key, so they are the same after a restart.
/// </summary>
internal sealed class Rivals
{
    /// <summary>A steady player's pace, with the time that wins and features take.</summary>
    public const double SpinsAMinute = 12;

    private const int Fewest = 44, Most = 80, MostSpins = 720;

    // The keenest stakes nine times what a steady player at the least bet does; the thirteenth stakes as much as he.
    private const double Keenest = 9, Falloff = 0.85;

    private readonly (string Id, double[] Scores)[] _guests;

    public Rivals(Round round)
    {
        var seed = BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(round.Key)));
        var dice = new Random(seed);
        var spins = (int)Math.Min(MostSpins, round.Contest.Minutes * SpinsAMinute);
        var count = round.Contest.HasRivals ? dice.Next(Fewest, Most + 1) : 0;
        _guests = new (string, double[])[count];
        for (var i = 0; i < count; i++)
        {
            var id = $"house{dice.NextInt64():x16}";
            var keenness = Keenest / Math.Pow(i + 1, Falloff);
            _guests[i] = (id, Play(round, keenness, spins, dice));
        }
    }

    public int Count => _guests.Length;

    /// <summary>The points of a paid spin, with wins counted in bets.</summary>
    public static double Points(Round round, double bet, double win, double featureWin)
    {
        // A win as large as the round's least bet makes 100 points.
        var ofOneBet = 100 * bet / round.MinBet;
        var paysPoints = round.Contest.BigWinPoints > 0;
        if (!paysPoints)
            return (win + featureWin) * ofOneBet;
        var ofBigWin = win >= 10 ? TournamentPoints.OfBigWin(bet) : 0;
        return TournamentPoints.OfSpin(bet) + ofBigWin + featureWin * ofOneBet;
    }

    /// <summary>The rivals' scores when a share of the round is over, the best first.</summary>
    public (string Id, double Score)[] At(double shareOver)
    {
        var scores = _guests.Select(guest =>
        {
            var spin = (int)(shareOver * (guest.Scores.Length - 1));
            return (guest.Id, Score: guest.Scores[spin]);
        });
        return [.. scores.OrderByDescending(guest => guest.Score)];
    }

    // The keen bet more, the others let spins go by. Their machine is an average one of the house.
    private static double[] Play(Round round, double keenness, int spins, Random dice)
    {
        var scores = new double[spins + 1];
        var bet = round.MinBet * Math.Max(1, keenness);
        for (var spin = 1; spin <= spins; spin++)
        {
            scores[spin] = scores[spin - 1];
            var plays = dice.NextDouble() < keenness;
            if (!plays)
                continue;
            var win = Win(dice, chance: 0.3, mean: 2.3, spread: 1.1);
            var featureWin = Win(dice, chance: 0.01, mean: 25, spread: 0.8);
            scores[spin] += Math.Round(Points(round, bet, win, featureWin));
        }
        return scores;
    }

    // Mostly small and now and then huge: the logarithm of a win is bell-shaped.
    private static double Win(Random dice, double chance, double mean, double spread)
    {
        if (dice.NextDouble() >= chance)
            return 0;
        var bell = Math.Sqrt(-2 * Math.Log(1 - dice.NextDouble())) * Math.Cos(Math.Tau * dice.NextDouble());
        return mean * Math.Exp(spread * bell - spread * spread / 2);
    }
}
