/*
 * Plays spins on two themed machines and checks what surrounds a run of free spins: the start
 * screen, the sky, the music, the petals and the wild that fills its reel. Each test enters a
 * theme, names one symbol per reel for a spin, then polls or waits before it reads the scene. Two
 * tests set the model's count to 1, so that the run ends with the next spin.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class FreeSpinShowTests : ThemeTest
{
    /// <summary>
    /// Null while no start screen is in the scene. Two at once would throw, so each read also
    /// checks that there is at most one.
    /// </summary>
    private static StaticFreeSpinStartScreen? StartScreen => InScene<StaticFreeSpinStartScreen>().SingleOrDefault();

    private static (bool Day, bool Night) Sky
    {
        get
        {
            var sky = InScene<Nightfall>().Single();
            return (sky._day!.Active, sky._night!.Node.Active);
        }
    }

    [Theory]
    [InlineData("halvenrun", 8)]
    [InlineData("ostrelay", 10)]
    public void Free_spins_begin_behind_their_screen_and_last_one_night(string theme, int won)
    {
        Game.Enter(theme);
        Spin(Scatter, Scatter, Scatter, Any, Any);
        Assert.Equal((true, false), Sky);

        Game.Until(() => StartScreen != null);
        // Too early: the button comes when the spins have been counted.
        Game.Click(683, 654);
        // The early click must have left the screen open, or StartScreen would be null when its
        // number is read below.
        Game.Wait(3);
        Assert.Equal($"{won}", StartScreen!._number!.Text);
        Assert.Equal(won, Machine._model!._numFreeSpins);

        Game.Click(683, 654);
        Game.Until(() => StartScreen == null, 1);
        // Three scatters within free spins win the same number again, told by a label such as "+8
        // FREE SPINS!" and not by a second start screen.
        Spin(Scatter, Scatter, Scatter, Any, Any);
        Assert.Equal((false, true), Sky);
        Assert.Contains($"{theme}-night", Playing);
        Game.Until(() => InScene<Label>().Exists(label => label.Text == $"+{won} FREE SPINS!"), 3);
        Assert.Null(StartScreen);

        // Without this the spins just won again would follow, and the landing below would not be
        // the last of the night.
        Machine._model.SetFreeSpins(1);
        Game.Land(Any, Any, Any, Any, Any);
        Game.TapUntil(() => Game.IsMachineAtRest);
        Game.Wait(2);
        Assert.Equal((true, false), Sky);
        Assert.Contains($"{theme}-music", Playing);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Nobody_has_to_tap_for_free_spins_to_start()
    {
        Game.Enter("halvenrun");
        Spin(Scatter, Scatter, Scatter, Any, Any);
        Spin(Any, Any, Any, Any, Any);

        Assert.Equal(1, Machine._totalFreeSpins);
        Assert.Empty(FullScreenWindow._windows);
    }

    [Fact]
    public void Free_spins_that_win_nothing_end_their_music_and_petals_too()
    {
        Game.Enter("halvenrun");
        var petals = InScene<ParticleController>().Single().particleEmissors;
        Spin(Scatter, Scatter, Scatter, Any, Any);
        Machine._model!.SetFreeSpins(1);
        var fell = false;
        // The petals are noted before the payout is set to zero. As fell starts out false, the
        // test also fails if this event never comes or the petals never fell.
        Machine.OnBeforeFreeSpinsSummary += _ =>
        {
            fell = Array.TrueForAll(petals, emitter => emitter.IsPlaying);
            Machine._model._freeSpinPayout = 0;
        };
        Spin(Any, Any, Any, Any, Any);

        Game.TapUntil(() => Game.IsMachineAtRest);
        Game.Wait(2);

        Assert.DoesNotContain("halvenrun-night", Playing);
        Assert.True(fell);
        Assert.DoesNotContain(petals, emitter => emitter.IsPlaying);
    }

    [Fact]
    public void A_start_screen_that_is_closed_from_outside_frees_the_machine()
    {
        Game.Enter("halvenrun");
        Spin(Scatter, Scatter, Scatter, Any, Any);
        Game.Until(() => StartScreen != null);

        // No button is clicked here, so the machine has to notice by itself that its screen is
        // gone.
        FullScreenWindow.HideAllWindows();

        Game.Until(() => Machine._isSpinning, 5);
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_lantern_fills_its_reel_in_free_spins_only()
    {
        static bool IsTall(int reel) =>
            Cell(reel, 1).Node.GetAllBelow<Picture>().Exists(picture => picture.Sprite?.Name == "halvenrun/wild-tall");
        Game.Enter("halvenrun");
        Spin(Any, Wild, Any, Any, Any);
        Game.Wait(0.5);
        Assert.False(IsTall(1));
        Game.TapUntil(() => Game.IsMachineAtRest);

        Spin(Scatter, Scatter, Scatter, Any, Any);
        Spin(Any, Wild, Any, Any, Any);
        Game.Wait(0.5);

        Assert.Equal([false, true, false], [IsTall(0), IsTall(1), IsTall(2)]);
        // The tall picture alone would not show that the reel counts as wild, so the final board
        // is checked in rows 0 to 2 as well.
        Assert.All(Enumerable.Range(0, 3),
            row => Assert.Equal(Wild, Machine.GetFinalBoardSymbolData(1, row)._symbolValue));
        Spin(Any, Any, Any, Any, Any);
        Assert.DoesNotContain(InScene<Picture>(), picture => picture.Sprite?.Name == "halvenrun/wild-tall");
        Game.AssertNoErrors();
    }
}
