/*
 * Breaks one piece of the presentation at a time and checks that spins still end, pay and leave
 * the machine usable. Each test damages the live objects of a machine already entered, such as its
 * events, sounds, overlays or reel configuration, and then plays on with time limits that a
 * hanging flow would exceed. ThrowEverywhere supplies the faulty subscribers. No test here calls
 * AssertNoErrors, because the faults are provoked on purpose.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class FailingPresentationTests : MachineTest
{
    [Theory]
    [InlineData("subscribers throw")]
    [InlineData("sounds are missing")]
    [InlineData("windows are missing")]
    [InlineData("the overlays are gone")]
    public void Wins_and_free_spins_end_and_pay_when(string failure)
    {
        var sounds = AudioPlayer.instance!._globalAudio!;
        var footprint = GameSettings.instance._footprint!;
        switch (failure)
        {
            case "subscribers throw":
                ThrowEverywhere();
                break;
            case "sounds are missing":
                foreach (var field in sounds.GetType().GetFields())
                {
                    // A field may hold one clip, an array of clips or something else. Null matches
                    // neither type pattern and so ends in the empty array.
                    SoundClip[] clips = field.GetValue(sounds) switch
                    {
                        SoundClip one => [one],
                        SoundClip[] many => many,
                        _ => [],
                    };
                    foreach (var clip in clips)
                        clip._audioClip = null;
                }
                break;
            case "windows are missing":
                // The string fields are the names by which windows are found, so overwriting them
                // makes every such lookup fail.
                foreach (var field in footprint.GetType().GetFields().Where(field => field.FieldType == typeof(string)))
                    field.SetValue(footprint, "nothing");
                break;
            default:
                BigWinText.instance!.Node.Destroy();
                PaylineController.instance!.Node.Destroy();
                OffScreenCameras.instance!.Node.Destroy();
                break;
        }

        ForcedWinType[] outcomes =
            [ForcedWinType.Win, ForcedWinType.BigWinOver50, ForcedWinType.Scatter, ForcedWinType.NoWin];
        foreach (var outcome in outcomes)
        {
            Game.Force(outcome);
            Game.PlaySpin();
            // Only whole coins are compared: 1200.4 in the record and 1200 on display count as
            // equal.
            Assert.Equal(Math.Truncate(Game.Record.numCoins), Math.Truncate(ShownCoins));
        }
        // These spins bring enough experience for a new level, and no failure may keep it back.
        Assert.True(Game.Record.xpLevel > 1);
        // The way back to the lobby must also work with the presentation broken.
        Game.Click(LobbyTopBar.instance!._backButton!.Node);
        Game.Until(() => UiManager.instance._state == UiState.Lobby, 5);
    }

    [Fact]
    public void Leaving_while_a_mechanic_holds_the_spin_back_leaves_nothing_behind()
    {
        static IEnumerator Hold()
        {
            // Sixty seconds outlast the limits of five and ten used below, so the hold cannot end
            // by itself during the test.
            yield return Wait.Seconds(60);
        }
        // The machine is kept in a local because it is examined after the lobby has replaced it.
        var machine = Game.Machine;
        machine.OnBeforeSpinReelsBlocking = Hold;
        Deal();
        machine.SpinReels(alsoStopReels: false);
        // Quick stops are forbidden from the moment when the mechanic holds the spin.
        Game.Until(() => !machine._allowForceStop, 5);

        UiManager.instance.ShowLobby();
        Game.Until(() => !machine._uiManagerSlotMachine.Exists(), 10);

        // Leaving has to lift the ban on quick stops that the interrupted spin had set.
        Assert.True(machine._allowForceStop);
        machine.AddOnUiLoadCallback(_ => Assert.Fail("nobody is called once the controls are gone"));
    }

    [Fact]
    public void A_spin_that_fails_before_the_reels_turn_is_paid_and_the_next_one_works()
    {
        // Without a configuration for normal movement the spin fails before the reels turn. The
        // removed entry is kept so that it can be put back for the second spin.
        Reels._movementConfigDict.Remove(ReelSpinMovement.Normal, out var normal);
        Game.Force(ForcedWinType.Win);
        Game.PlaySpin();
        Assert.Equal(Game.Record.numCoins, ShownCoins);

        Reels._movementConfigDict[ReelSpinMovement.Normal] = normal!;
        Deal();
        Game.PlaySpin();
        BareReels.AssertShowsBoard(Model._symbolCollectionManagerModel, "the next spin");
    }

    [Fact]
    public void A_window_that_was_promised_and_never_comes_does_not_hold_the_machine()
    {
        Deal();
        // Both flags are static and announce a window that will never open, so the spin has to
        // give up waiting within ten seconds.
        JackpotWinnerDialog._blockReels = true;
        WinnerBonusView._gotReward = true;
        Game.PressSpin();
        Game.Until(() => Game.IsMachineAtRest, 10);
        // Only its window would take this promise back. The machine itself drops the jackpot's,
        // so the next spin does not wait for that window again.
        WinnerBonusView._gotReward = false;

        Game.PressSpin();
        Game.Until(() => !Machine._isSpinning);
        // The short limit of one second is the proof that this spin waits for neither window.
        Game.Until(() => Game.IsMachineAtRest, 1);
    }

    [Fact]
    public void A_bonus_game_that_nobody_would_close_is_skipped()
    {
        // A template without a bonus game in it.
        Machine._themeConfig!._genericMiniGamePrefab = Assets.Load<Template>("flat-cell");
        Deal();
        // Every result now claims one bonus game, so two spins must report the missing component
        // twice and still come to an end.
        Model.OnPostProcessSpinResults += (_, summary, _) => summary._minigamePlays = 1;
        Game.PlaySpin();
        Game.PlaySpin();
        Assert.Equal(2, Game.Errors.Count(error => error.Contains("Bonus game component not found")));
    }

    [Fact]
    public void A_winning_cell_without_room_for_its_animation_stays_visible_and_leaving_takes_the_others_away()
    {
        var cameras = OffScreenCameras.instance!;
        var cells = Reels._reels.SelectMany(reel => reel._symbolsVisible).ToList();
        // Each source that no animation has had yet takes a slot of its own; one stays free.
        for (var made = 0; made < cameras._slots - 1; made++)
            cameras.PlayAnimation(cells[0], (OffScreenCameras.AnimationSource)(10 + made), null, null);
        var first = cells[0];
        // A different symbol keeps the second cell from sharing the first one's animation.
        var second = cells.First(cell => cell._SymbolValue != cells[0]._SymbolValue);

        first.PlaySymbolAnim(null, null);
        second.PlaySymbolAnim(null, null);
        // A cell hides its own drawing only when an animation takes its place, so the one that
        // found no slot must stay active.
        Assert.Equal((false, true), (first._symbolRoot!.Active, second._symbolRoot!.Active));

        Leave();
        Assert.Empty(cameras._animationsRoot!.Children.ToArray());
    }

    // Events throw when they are raised, questions when they are asked, flows after their first wait.
    private void ThrowEverywhere()
    {
        Delegate[] throwers =
        [
            new Action(() => throw Fault()),
            new Action<int>(_ => throw Fault()),
            new Action<double>(_ => throw Fault()),
            new Action<List<PaylineResult>, SpinResultSummary>((_, _) => throw Fault()),
            new Func<bool>(() => throw Fault()),
            new Func<IEnumerator>(Flow),
            new Func<int, IEnumerator>(_ => Flow()),
        ];
        foreach (var field in typeof(SlotMachine).GetFields())
        {
            // Types are compared exactly, so fields of any other type are left alone.
            var thrower = Array.Find(throwers, each => each.GetType() == field.FieldType);
            // The thrower goes before and after the existing subscribers. A plain call of a
            // combined delegate stops at the first exception, so those in between run only if the
            // machine calls each subscriber separately.
            if (thrower != null)
                field.SetValue(Machine, Delegate.Combine(thrower, (Delegate?)field.GetValue(Machine), thrower));
        }

        static Exception Fault() => new InvalidOperationException("a faulty subscriber");

        static IEnumerator Flow()
        {
            yield return null;
            throw Fault();
        }
    }
}
