/*
 * Checks the age question of an edition that asks it before the lobby: how its list of ages moves,
 * whom it lets in, and how long it stays locked after two refusals. The constructor sets edition
 * and gate before the game starts, as the question comes up during the start. CrashAndComeBack
 * ends the game without a last save and moves the clock, so an answer or a lock counts only if it
 * was saved when it was given.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class AgeGateTests : PlayedTest
{
    private const string LOCKED = "Sorry, Quillmarsh is for adults only. This question comes again in";

    /// <summary>The height of the mark under which the ages roll.</summary>
    private const int MARK = 372;

    public AgeGateTests()
    {
        Game.ChooseEdition(GameGeneration.Vendrick);
        Game.HasAgeGate = true;
        Game.Start();
    }

    private AgeGateScreen Gate => Game.Window<AgeGateScreen>();

    [Fact]
    public void Only_an_adult_s_answer_closes_it_and_for_good()
    {
        AssertStays();
        // Neither button leads beyond the end of the list, which begins at 17.
        Gate.UpButtonPressed();
        Assert.Equal(17, Gate._currentAge);
        // Far more than the list is long, so it comes to rest at its last age, 100, and the button
        // below has nowhere to go.
        Game.Wheel(875, MARK, -200);
        Game.Wait(1);
        Gate.DownButtonPressed();
        Assert.Equal(100, Gate._currentAge);

        // The ages stand 52 apart, so this is a little more than two of them.
        Game.Drag(new(875, 300), new(875, 420), frames: 60);
        // A drag of 120 is about 2.3 steps of 52; the list settles on the nearest age, two below
        // 100, exactly under the mark.
        Game.Wait(2);
        Assert.Equal(98, Gate._currentAge);
        Assert.Equal(MARK, PlayedGame.PlaceOf(Game.See("98").Node).Y, 0.5);
        Game.Click("CONFIRM");
        Game.UntilFree();

        CrashAndComeBack(hours: 0);
        Assert.True(Game.IsInLobby);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_second_refusal_locks_it_for_four_hours_even_over_a_crash_and_each_time()
    {
        RefuseTwice();
        AssertStays();

        CrashAndComeBack(hours: 3);
        Game.See(LOCKED, 1);
        // Three of the four hours are over, and the moments since then bring the rest just under
        // one hour.
        Assert.StartsWith("00:59", Gate._timerText._timerText!.text);
        Assert.Equal(["leave"], PlayedGame.ButtonsInReach(Gate.Node).Select(button => button.Name));

        // With two more hours, five have passed and the question is back. Refusing it twice again
        // must lock it anew, and five hours later an adult gets in.
        CrashAndComeBack(hours: 2);
        RefuseTwice();
        CrashAndComeBack(hours: 5);
        Game.TellAge(18);
        Assert.True(Game.IsInLobby);
        Game.AssertNoErrors();
    }

    private void RefuseTwice()
    {
        // The age is left at the 17 where the list begins, so confirming is a refusal; the second
        // one locks.
        Game.Click("CONFIRM");
        Game.Click("TRY AGAIN");
        Game.Click("CONFIRM");
        Game.See(LOCKED, 1);
    }

    private void AssertStays()
    {
        // Keeps the window itself, so the check also fails if the gate was closed and another one
        // opened in its place.
        var gate = Gate;
        Game.Type(Key.Escape);
        Game.Click(100, 400);
        Game.Wait(1);
        Assert.Same(gate, UiManager.instance._currentFullScreenWindow);
    }

    private void CrashAndComeBack(double hours)
    {
        // Set before quitting, so that the shutdown can't write anything and the next start finds
        // what a crash would have left.
        DataPersister.instance._allowSaves = false;
        Game.Quit();
        Game.SkipTime(TimeSpan.FromHours(hours));
        Game.Start();
    }
}
