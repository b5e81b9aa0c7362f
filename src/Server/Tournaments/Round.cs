namespace Quillmarsh.Server;

/// <summary>One round of a contest in one league; its key tells everything about it.</summary>
internal sealed record Round(Contest Contest, League League, long Number)
{
    /// <summary>
    /// How early or late a round may end for a game, since clocks differ and last scores take their time.
    /// </summary>
    public static readonly TimeSpan Doubt = TimeSpan.FromSeconds(15);

    // More than a hand can keep up, which leaves room for an ante, and for the bets of a level gained on the way.
    private const double MostSpinsASecond = 1;

    public string Key { get; } = KeyOf(Contest, League, Number);

    public DateTime Start => DateTime.UnixEpoch.AddMinutes(Contest.FirstMinute + Number * (double)Contest.Every);

    public DateTime End => Start.AddMinutes(Contest.Minutes);

    public double MinBet => Contest.MinBet.In(League);

    /// <summary>What the house puts up: the pool of a tournament, the seed of a jackpot.</summary>
    public double Stake => Contest.PrizePool.In(League);

    /// <summary>Whether scores still count.</summary>
    public bool IsOpen(DateTime now) => now >= Start && now < End + Doubt;

    /// <summary>How much of the round has been played, from 0 to 1.</summary>
    public double ShareOver(DateTime now) => Math.Clamp((now - Start).TotalMinutes / Contest.Minutes, 0, 1);

    /// <summary>The most that a player can bet in so much time.</summary>
    public double MostBets(TimeSpan time) =>
        Math.Floor(Math.Max(0, time.TotalSeconds) * MostSpinsASecond * League.GreatestBet);

    private static string KeyOf(Contest contest, League league, long number)
    {
        var jackpotMark = contest.IsJackpot ? "pj-" : "";
        var leagueMark = contest.HasLeagues ? $"l{league.FirstLevel}-" : "";
        return $"t-{contest.Theme}-{jackpotMark}{contest.Minutes}-{leagueMark}{number}";
    }
}
