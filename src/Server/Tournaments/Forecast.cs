namespace Quillmarsh.Server;

/// <summary>
/// What the scheduled tournaments and jackpots add to a machine's return, found
/// by letting its spins play against the house rivals.
/// </summary>
public static class Forecast
{
    private const int MostRounds = 400;

    /// <summary>
    /// What a paid spin won in bets: by itself, and in the free spins and bonus games that it brought.
    /// </summary>
    public readonly record struct Spin(double Win, double FeatureWin, int FreeSpins);

    /// <summary>How a player fares in a tournament.</summary>
    /// <param name="Name">The tournament's name.</param>
    /// <param name="Level">The player's level.</param>
    /// <param name="Bet">What he bets on each spin.</param>
    /// <param name="Prizes">The prizes, as a share of his bets.</param>
    /// <param name="PaidInPoints">The wins that he is paid in points instead of coins, as a share of his bets.</param>
    /// <param name="UpperHalf">The share of the rounds that he ends in the upper half.</param>
    /// <param name="First">The share of the rounds that he wins.</param>
    public sealed record Outlook(
        string Name, int Level, double Bet, double Prizes, double PaidInPoints, double UpperHalf, double First);

    /// <summary>The jackpots of a machine with their shares of the bets.</summary>
    public static IEnumerable<(string Name, double Share)> JackpotsOf(GameServerOptions server, string theme) =>
        ContestsOf(new Schedule(server), theme).Where(contest => contest.IsJackpot)
            .Select(contest => (contest.Name, Jackpots.Return));

    /// <summary>
    /// Steady play from start to end, at the least and at the greatest bet of each league that may join.
    /// </summary>
    public static IEnumerable<Outlook> TournamentsOf(GameServerOptions server, string theme, IReadOnlyList<Spin> spins)
    {
        var schedule = new Schedule(server);
        foreach (var contest in ContestsOf(schedule, theme).Where(contest => !contest.IsJackpot))
        {
            var leagues = schedule.LeaguesOf(contest);
            var lowest = Array.FindLastIndex(leagues, league => league.FirstLevel <= contest.Level);
            foreach (var league in leagues.Skip(lowest))
            {
                yield return Play(schedule, contest, league, contest.MinBet.In(league), spins);
                yield return Play(schedule, contest, league, league.GreatestBet, spins);
            }
        }
    }

    private static IEnumerable<Contest> ContestsOf(Schedule schedule, string theme) =>
        schedule.Contests.Where(contest => contest.Themes.Split('-').Contains(theme));

    private static Outlook Play(
        Schedule schedule, Contest contest, League league, double bet, IReadOnlyList<Spin> spins)
    {
        var spinsInRound = (int)(contest.Minutes * Rivals.SpinsAMinute);
        var rounds = Math.Clamp(spins.Count / spinsInRound, 1, MostRounds);
        double prizes = 0, upperHalf = 0, first = 0;
        for (var number = 0; number < rounds; number++)
        {
            var board = new Board(new Round(contest, league, number));
            var played = spins.Skip(number * spinsInRound).Take(spinsInRound).ToList();
            var score = played.Sum(spin => Rivals.Points(board.Round, bet, spin.Win, spin.FeatureWin));
            // The game posts a free spin as a bet too.
            var bets = bet * (spinsInRound + played.Sum(spin => spin.FreeSpins));
            board.Put(new("player", score, bets));
            var rank = board.RankOf("player", board.Round.End);
            var levels = Prizes.Levels(schedule, board.Pool(board.Round.End), xp: 0);
            prizes += Prizes.ForRank(levels, rank, score).Coins + contest.Refund(bets);
            if (2 * rank < board.Count)
                upperHalf++;
            if (rank == 0)
                first++;
        }
        return new Outlook(
            contest.Name,
            Math.Max(league.FirstLevel, contest.Level),
            bet,
            Prizes: prizes / (rounds * spinsInRound * bet),
            PaidInPoints: contest.BigWinPoints > 0 ? spins.Average(spin => spin.FeatureWin) : 0,
            UpperHalf: upperHalf / rounds,
            First: first / rounds);
    }
}
