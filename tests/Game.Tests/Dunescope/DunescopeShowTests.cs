/*
 * Plays the dunescope machine as a regular player and checks what it shows and sounds: emblems,
 * calls, blinking bulbs, particles and symbol effects. The constructor starts the game and enters
 * the machine, so each test begins at its reels. Most of them force a spin by a condition on its
 * result, start it and poll the world until the expected sight or sound turns up within a time
 * limit. Others raise the machine's events by hand or spawn a template, to reach states without
 * playing up to them.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class DunescopeShowTests : PlayedTest
{
    private const SymbolValue Bar = SymbolValue.Mid5;

    public DunescopeShowTests()
    {
        Game.StartAsRegular();
        Game.Enter("dunescope");
    }

    /// <summary>
    /// The clip's name isn't enough, as a source may still hold a clip that has ended; it must be
    /// playing too. A source without a clip doesn't match.
    /// </summary>
    private static bool IsHeard(string clip) => AudioPlayer.instance!.Node.GetAllBelow<AudioSource>()
        .Exists(source => source.Clip?.Name == clip && source.IsPlaying);

    [Fact]
    public void Two_domes_light_two_emblems_and_call_for_one_more_until_the_next_spin()
    {
        var emblems = World.Root.GetBelow<TripleJackpotSymbolEffect>()!;
        var boards = Model._symbolCollectionManagerModel;
        // Reads the model's final board, not the result handed to the condition, so it tells about
        // the spin that the model has just worked out.
        int Domes(int reel) => boards.NumSymbolOnFinalReel(reel, [SymbolValue.Hi_Bonus]);
        // The two domes must lie on the first two reels together, which leaves the third emblem
        // dark. A spin with a win is passed over, so that nothing but the domes calls.
        Game.Force(spin => !spin._containsAnyWin && Domes(0) + Domes(1) == 2);
        Game.PressSpin();
        Game.Until(() => IsHeard("voice-one-more"), 5);
        Game.TapUntil(() => Game.IsMachineAtRest);
        Assert.Equal([true, true, false], emblems._jackpotSymbols.Select(emblem => emblem.Color == Color.White));
        Game.PressSpin();
        // Long enough for the new spin to put the emblems out, and the check comes while it is
        // still early in the spin.
        Game.Wait(0.3);
        Assert.DoesNotContain(emblems._jackpotSymbols, emblem => emblem.Color == Color.White);
    }

    [Fact]
    public void A_multiplied_win_is_called_out_between_blinking_bulbs()
    {
        Game.Force(spin =>
        {
            // With a bet of 100 the total must lie between 200 and 1,000, both excluded. The one
            // win must carry the multiplier 5, or another voice than the awaited one would be due.
            var wins = Model._spinResolver._winningSpinResults;
            // Smaller wins are not called out, and big ones have a call of their own.
            return spin._minigamePlays == 0
                && spin._totalPayout > 2 * Model._lastBetAmount
                && spin._totalPayout < 10 * Model._lastBetAmount
                && wins.Count == 1 && wins[0]._multiplier == 5 && wins[0]._symbol == SymbolValue.Low1;
        });
        Game.PressSpin();
        Game.Until(() => IsHeard("voice-times-5"), 10);
        var bulbs = World.Root.GetBelow<SymbolAnimationBlinkingRev>()!.Get<SymbolAnimation>()!._staticAnimationSR!;
        // Waiting for the dark picture and then for the lit one proves a blink; bulbs that stayed
        // in either state would run into one of the limits.
        Game.Until(() => bulbs.Node.ActiveInTree && bulbs.Sprite!.Name == "dunescope/bulbs-off", 0.5);
        Game.Until(() => bulbs.Sprite!.Name == "dunescope/bulbs-on", 0.5);
    }

    [Fact]
    public void Whatever_the_sequence_the_reels_land_on_their_board_with_no_bar_left_dark()
    {
        for (var spin = 0; spin < 12; spin++)
        {
            // The forced bar gives the check for dark symbols something to look at, as Assert.All
            // also passes on an empty list. Spins with a minigame are left out, so that each turn
            // is a plain spin.
            Game.Force(result => result._minigamePlays == 0
                && Model._symbolCollectionManagerModel.NumFinalBoardSymbols(Bar) > 0);
            Game.PlaySpin();
            BareReels.AssertShowsBoard(Model._symbolCollectionManagerModel, $"spin {spin}");
            Assert.All(Machine.Node.GetAllBelow<SymbolAnimationDarkWhileSpinning>(),
                bar => Assert.Equal(Color.White, bar.Get<SymbolAnimation>()!._staticAnimationSR!.Color));
        }
        Game.AssertNoErrors();
    }

    [Fact]
    public void Shooting_stars_that_were_hidden_while_they_waited_fall_again()
    {
        // The node is switched off while its timer runs and on again after a second. If hiding
        // ended the timer for good, no particle would appear within the ten seconds.
        var timer = World.Root.GetBelow<ParticleController>()!;
        timer.Node.Active = false;
        Game.Wait(1);
        timer.Node.Active = true;
        Game.Until(() => timer.particleEmissors[0].Count > 0, 10);
    }

    [Fact]
    public void Emitters_may_last_from_the_start_of_free_spins_to_a_reels_stop_or_their_end()
    {
        // The emitter loops and has both stop flags set, so it won't run out by itself during the
        // test: if it is silent after a stop, the stop has reached it.
        var stars = Template.Parse("stars", """
            {
              "id": "stars", "Particles": {},
              "ParticleController": {
                "particleEmissors": ["#stars"], "_triggerContinuously": false, "_triggerOnFreeSpinStart": true,
                "_stopOnSpinStop": true, "_stopOnFreeSpinStop": true, "_secondsBetweenSpawns": 0,
                "_secondsBetweenSpawnsRandom": 0, "_randomSpawnTimes": false, "_loop": true
              }
            }
            """)!.Spawn().Get<Particles>()!;
        // The first turn ends the emitter by a real spin, whose reels stop; the second by the
        // event for the end of free spins, with no spin at all.
        foreach (var stop in (Action[])[Game.PlaySpin, () => Machine.OnEndFreeSpins?.Invoke(0)])
        {
            // Raised by hand, so the emitter is started without any free spins being won or
            // counted.
            Machine.OnStartFreeSpins?.Invoke(3);
            Game.Until(() => stars.IsPlaying, 1);
            Game.Force(ForcedWinType.NoWin);
            stop();
            Assert.False(stars.IsPlaying);
        }
    }

    [Fact]
    public void The_page_of_effects_swaps_skins_waits_and_cleans_up()
    {
        var page = Assets.Load<Template>("demo/effects")!.Spawn();
        SymbolAnimation Symbol(string name) => page.Find(name)!.Get<SymbolAnimation>()!;
        var swapper = Symbol("swapper");
        var skinned = Symbol("skinned");
        var scatter = page.GetBelow<ScatterAnimationController>()!;
        // A real cell of the first reel, because a symbol effect is told which cell it is attached
        // to.
        var cell = ReelManagerView.instance!.GetSymbols(0, includeExtra: false)![0];
        // The other picture shows while the reel turns and between the pulses of a win.
        List<(Action, string)> steps =
        [
            (() => swapper.Attached(cell), "wild-x2"),
            (swapper.ReelStopped, "wild"),
            (swapper.Pause, "wild-x2"),
            (() => swapper.Play(null), "wild"),
        ];
        // The order matters: each step starts from the state that the one before has left, and the
        // check of the shader below relies on Play being the last.
        foreach (var (step, shown) in steps)
        {
            step();
            Assert.Equal("dunescope/" + shown, swapper._staticAnimationSR!.Sprite!.Name);
        }
        // The first pulse has given it another material.
        Assert.Equal(Shader.HueShift, swapper._staticAnimationSR!.Material!.Shader);

        skinned.Attached(cell);
        // It puts on its only skin, the one for the night.
        Assert.Equal(("dunescope/wild-x3", false),
            (skinned._artProvider!.GetNormalSprite()!.Name, page.Find("skinned/figure/day")!.Active));
        // The symbol is attached after the free spins have begun and so shows its free face. Once
        // they have ended, Play alone brings the paid face back, without attaching it again.
        Machine.OnStartFreeSpins?.Invoke(3);
        Symbol("two-faced").Attached(cell);
        Assert.Equal((false, true), (page.Find("two-faced/paid")!.Active, page.Find("two-faced/free")!.Active));
        Machine.OnEndFreeSpins?.Invoke(0);
        Symbol("two-faced").Play(null);
        Assert.Equal((true, false), (page.Find("two-faced/paid")!.Active, page.Find("two-faced/free")!.Active));

        var comet = page.GetBelow<CometController>()!;
        comet.Animate(3);
        Assert.NotEmpty(comet.Node.GetAllBelow<Trail>());
        // Nothing waits between this and the check, so the trails must be gone and the tail
        // stopped at once, not faded out.
        comet.StopAnimation();
        Assert.True(comet.Node.GetAllBelow<Trail>().Count == 0 && !comet._tails[0].IsPlaying);

        // The glow comes late. Lit again while it dies down, it keeps its scatter; the passing text is gone by then.
        Assert.False(scatter._idle!.Node.Active);
        Game.ClickIn(page, "FADE");
        Game.Wait(1.6);
        Assert.True(scatter._idle.Node.Active);
        scatter.AnimateIdle();
        Game.Wait(2);
        Assert.True(scatter.Exists() && page.Find("passing") == null);
        // This time nothing lights the scatter again, so the fade runs to its end and takes the
        // scatter with it.
        Game.ClickIn(page, "FADE");
        Game.Until(() => !scatter.Exists(), 3.1);

        var coin = page.GetBelow<TreasureCoin>(includeHidden: true)!;
        // Holds each picture once, so its count reaches eight when all the different frames have
        // been seen, however often the polling meets the same one.
        HashSet<Sprite?> frames = [];
        coin.StartMoving();
        // One turn of the coin has eight frames.
        Game.Until(() =>
        {
            frames.Add(coin._art!.Sprite);
            return frames.Count == 8;
        }, 0.6);
        Game.AssertNoErrors();
    }
}
