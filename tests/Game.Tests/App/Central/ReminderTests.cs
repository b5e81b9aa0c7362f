/*
 * Checks the times that PlanReminders chooses. Plan turns its answer into a line of text, with day
 * of the month and time counted from the given start.
 */
namespace Quillmarsh.Game.Tests;

public class ReminderTests
{
    private static string Plan(string now, int secondsUntilBonus)
    {
        var start = DateTime.Parse(now, System.Globalization.CultureInfo.InvariantCulture);
        var random = new MersenneTwister(1);
        ShuffleBag<string> Bag(string text)
        {
            var bag = new ShuffleBag<string>(() => random);
            // Each bag holds a single text, so no draw can change the result.
            bag.Add(text, 5);
            return bag;
        }
        // 300 seconds after 12:00 would be 12:05, which becomes 12:30.
        return string.Join(", ", BrainForPausing.PlanReminders(start, secondsUntilBonus, Bag("chest"), Bag("play"))
            .Select(reminder => $"{reminder.Text} {start.AddSeconds(reminder.Seconds):d HH:mm}"));
    }

    /// <summary>
    /// One a day from the next day on, at 12:00 and 18:00 in turn, whichever hour the start has.
    /// </summary>
    private const string PLAYS = "play 11 12:00, play 12 18:00, play 13 12:00, play 14 18:00, play 15 12:00";

    // The chest's second reminder follows after four hours, or at 15:00 when the first had to wait for the morning.
    [Theory]
    [InlineData("2026-05-10 12:00", 300, "chest 10 12:30, chest 10 16:30, ")]
    [InlineData("2026-05-10 19:00", 300, "chest 10 19:30, chest 11 08:00, ")]
    [InlineData("2026-05-10 20:45", 900, "chest 11 08:00, chest 11 15:00, ")]
    [InlineData("2026-05-10 01:00", 900, "chest 10 08:00, chest 10 15:00, ")]
    public void Reminders_come_by_day_and_never_within_half_an_hour(string now, int secondsUntilBonus,
        string expected) =>
        Assert.Equal(expected + PLAYS, Plan(now, secondsUntilBonus));
}
