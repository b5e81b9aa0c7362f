/*
 * Posts tournament scores to a server and checks which of them are answered, when, and through
 * which callback. Each test starts the game, meets the server and posts through Client; answers
 * come in only while RunUntil or RunFor lets time pass, so the assertions stand after such calls.
 * StartWithTournament hands over the tournament that Configure announced, while the jackpot test
 * makes up its own key.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public class ScoreTests : PlayerTest
{
    // machine, minutes, least bet, coin pool, experience pool, level, ante, gems, big-win points, jackpot, name
    protected override void Configure(Server.GameServerOptions options) =>
        options.Announce(Root, "ostrelay, 10080, 500, 400000, 2000, 7, 0, 0, 0, no, Night Mail");

    [Fact]
    public void Of_many_scores_the_first_and_the_newest_go_out()
    {
        var key = StartWithTournament().key!;

        var answers = new List<(double Score, double Time)>();
        // No time runs between the four posts. Score 1 goes out, and by the time its answer is in,
        // 4 is the newest; 2 and 3 are passed over.
        for (var score = 1; score <= 4; score++)
        {
            // Each lambda needs its own copy: the loop has one variable, which is already 5 when
            // the answers arrive.
            var posted = score;
            Client.PostTournamentScore(_ => answers.Add((posted, Time.Now)), key, score, totalBetAmount: 500,
                progressiveCb: null);
        }
        RunUntil(() => answers.Count == 2);
        // Leaves room for a third answer, which would show that 2 or 3 had gone out after all.
        RunFor(seconds: 20);

        Assert.Equal([1, 4], answers.Select(answer => answer.Score));
        // The client leaves five seconds between an answer and its next score.
        Assert.True(answers[1].Time - answers[0].Time >= 5);
        LeaderboardRank[]? ranks = null;
        Client.GetResultsForTournament(list => ranks = list, key, ranksAbove: 1, ranksBelow: 1);
        RunUntil(() => ranks != null);
        // Two scores reached the server, yet the player has one row. 4 is both the newest and the
        // highest, so this does not tell which of the two counts.
        Assert.Equal(4, Assert.Single(ranks!).s);
    }

    [Fact]
    public void A_jackpot_score_that_had_to_wait_is_still_answered_as_one()
    {
        StartGame();
        MeetServer();
        var answers = new List<string>();

        // The "pj" in its key makes the tournament one for a jackpot.
        for (var score = 1; score <= 2; score++)
            Client.PostTournamentScore(_ => answers.Add("ordinary"), "t-ostrelay-pj-30-1", score, totalBetAmount: 500,
                progressiveCb: _ => answers.Add("jackpot"));

        // Both callbacks add to the list, so the wait ends at two answers of either sort and the
        // assertion shows which came.
        RunUntil(() => answers.Count == 2);
        Assert.Equal(["jackpot", "jackpot"], answers);
    }

    [Fact]
    public void A_final_score_is_answered_once()
    {
        var key = StartWithTournament().key!;

        var results = new List<TournamentUserScore>();
        Client.PostTournamentScoreFinal(results.Add, key, 77, totalBetAmount: 500);
        Client.PostTournamentScoreFinal(results.Add, key, 78, totalBetAmount: 500);
        RunUntil(() => results.Count > 0);
        // A late answer to 78 would come within this time and make the list longer than one.
        RunFor(seconds: 20);

        Assert.Equal(77, Assert.Single(results).score);
        Assert.Empty(Client._PostTournamentScoreFinal);
    }

    [Fact]
    public void Scores_stop_when_another_device_has_claimed_the_player()
    {
        // The key is fetched while the device is still the one that the server knows.
        var key = StartWithTournament().key!;
        // The same files under another device's id, while the server knows the player by the first one's.
        Device.Current = new QuietDevice(Device.Current.DataFolder);
        var answers = 0;
        for (var score = 1; score <= 2; score++)
            Client.PostTournamentScore(_ => answers++, key, score, totalBetAmount: 500, progressiveCb: null);

        RunUntil(() => Client._apiLocked);
        RunFor(seconds: 20);
        // No score was answered, and the client does not believe that one is still on its way.
        Assert.Equal((0, false), (answers, Client._postingScore));
    }

    /// <summary>
    /// Fails the test unless the server offers exactly one tournament.
    /// </summary>
    private Tournament StartWithTournament()
    {
        StartGame();
        GameSettings.instance._asset._hasTournaments = new(true);
        MeetServer();
        Tournament[]? running = null;
        Client.GetTournaments(list => running = list, findMyTournaments: false);
        RunUntil(() => running != null);
        return Assert.Single(running!);
    }
}
