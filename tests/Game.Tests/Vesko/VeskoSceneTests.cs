/*
 * Plays the vesko machine in the whole game, as a player sees it, and checks that the screen
 * agrees with the model. The constructor enters the machine as a regular player; the tests then
 * press, tap and wait through the inherited Game and read positions, animations, music and labels
 * from the scene. Helpers at the end count fleeing animals and slices, find a reel's symbol and
 * read an amount from a label. Where chance would decide, a test forces the spin or changes the
 * tuning first, and that has to come before the press that starts the spin.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class VeskoSceneTests : PlayedTest
{
    public VeskoSceneTests()
    {
        Game.StartAsRegular();
        Game.Enter("vesko");
    }

    /// <summary>
    /// Looked up anew at each use, so a test that moves to another machine doesn't hold on to
    /// objects of the last one.
    /// </summary>
    private static RunningAnimationController Runner => RunningAnimationController.instance!;
    private static Node Camera => CameraLocator.instance!._3DSceneBelow!.Node;
    private static string Music => AudioPlayer.instance!._musicAudioSource!.Clip!.Name;
    private AnimalContainer[] Boxes => Machine.Node.GetBelow<ReelHolderMachine>()!._animalContainers;

    [Fact]
    public void Each_speed_adds_a_voice_to_the_music_and_the_walk_has_none()
    {
        // The walk comes last, so that its zero means three voices fell silent, not that none had
        // started yet.
        var speeds = new[]
        {
            (Runner._runnerRunConfig, 1),
            (Runner._runnerRocketConfig, 2),
            (Runner._runnerBallConfig, 3),
            (Runner._runnerWalkConfig, 0),
        };
        foreach (var (speed, voices) in speeds)
        {
            // Keeps him from slowing down by himself during the three seconds of waiting.
            Runner._timeUntilSlowDown = float.MaxValue;
            Runner.ChangeSpeed(speed, delayTweens: 0);
            Game.Wait(3);
            // Counts just the sources that follow the music source, so other sounds below the
            // runner don't disturb the number.
            Assert.Equal(voices,
                Runner.Node.GetAllBelow<AudioSource>()
                    .Count(source => source.IsPlaying && source.Leader == AudioPlayer.instance!._musicAudioSource));
        }
    }

    [Fact]
    public void The_developers_buttons_make_him_jump_and_start_and_end_the_run()
    {
        foreach (var jump in (Action[])[Runner.DebugJump, Runner.DebugJumpToRandomSymbol])
        {
            jump();
            Game.Until(() => Runner.Altitude > 0.5f, 1);
            // He has to land before the next jump, or its first wait would be met by the jump
            // before.
            Game.Until(() => Runner.Altitude < 0.01f, 2);
        }
        // Far below what is allowed, so both values must stop at their lower limits, 1 and 0.1.
        Runner.IncrementGroundMod(-99);
        Runner.IncrementAcceleration(-99);
        Assert.Equal((1, 0.1f), (Runner._groundSpeedMod, Runner._runnerAccel));

        // The same button starts the run and, pressed again, ends it, so the first wait is needed
        // to see the run there before the second press.
        Runner.DebugToggleCameraTransition();
        Game.Until(() => VeskoBonusGame.instance.Exists());
        Runner.DebugToggleCameraTransition();
        Game.TapUntil(() => !VeskoBonusGame.instance.Exists() && Game.IsMachineAtRest, 60);
        // An ordinary spin afterwards shows that the machine can be played on.
        Game.PlaySpin();
        Game.AssertNoErrors();
    }

    [Fact]
    public void Vesko_strikes_the_creel_and_the_reels_show_every_board_that_is_paid()
    {
        var boards = 0;
        // One board that the reels don't show spoils the count.
        Machine.OnPayout += () => boards += ReelsShowBoard() ? 1 : -100;
        for (var round = 0; round < 2; round++)
        {
            VeskoFeatures.OpenCreel(Game);
            Game.PressSpin();
            // The animals flee once the creel is struck, so this is the moment to compare places.
            Game.Until(() => Animals > 0);
            var rule = Model.GetCustomMechanics<CustomLockedReelSymbolSwap>()!;
            var creel = Cell(rule._swapReel, rule._swapSymbol).Node.Position.AsVector2();
            // The runner stands in the 3D scene and the symbols on the reels, so his place is
            // converted before the distance is taken.
            var vesko = RunningAnimationController.ToReels(Runner._runnerRoot.Position).AsVector2();
            Assert.InRange(Vector2.Distance(vesko, creel), 0, 25);
            Assert.Equal(5, Animals);
            Assert.Equal(Runner._runnerRocketConfig._runnerSpeed, Runner._runnerTargetSpeed);
            // Leaves the picture a moment to change to the open creel.
            Game.Wait(0.2);
            // Single also demands that no second special animation is in the scene.
            var art = World.Root.GetAllBelow<SymbolAnimation>().Single(art => art._specialAnimatedObject != null);
            var picture = art.Node.GetAllBelow<Picture>()
                .Single(picture => picture.Sprite!.Name.Contains("creel", StringComparison.Ordinal));
            Assert.Equal("vesko/creel-open", picture.Sprite!.Name);

            Game.TapUntil(() => Machine.IsSpecialSpinning() && Machine._isSpinning);
            // The first round presses the key as soon as the respin turns, the second 0.3 seconds
            // later, so two moments of the respin are tried.
            Game.Wait(0.3 * round);
            Game.Type(Key.Space);
            Game.TapUntil(() => Game.IsMachineAtRest && Animals == 0);
            Assert.Equal(0, Runner.Altitude, 0.001);
        }
        // Two rounds with a first board and at least one respin each make 4. A single wrong board,
        // with five right ones, would give -95.
        Assert.InRange(boards, 4, 100);
        Game.AssertNoErrors();

        // Compares the symbol in each of the 15 cells with the one in the model's final board.
        bool ReelsShowBoard() => Enumerable.Range(0, 5).All(reel => Enumerable.Range(0, 3).All(row =>
            Cell(reel, row)._SymbolValue == Machine.GetFinalBoardSymbolData(reel, row)._symbolValue));
    }

    [Fact]
    public void The_scenery_follows_his_speed_and_he_gathers_a_slice_of_each_winning_symbol()
    {
        var tiles = Runner._groundTilesNormal;
        var layers = World.Root.GetBelow<BackgroundObjectParallaxController>()!._backgroundObjects;
        var ground = 0f;
        var before = layers.Select(layer => layer.Position.X).ToArray();
        Runner._onGroundMoved += distance => ground += distance;
        Game.Wait(1);
        // The ground moves to the left, so the distance is negative: one second at walking speed.
        Assert.Equal(-Runner._runnerWalkConfig._runnerSpeed, ground, 0.1);
        // Each layer's way is divided by the ground's, so the shares hold whatever the speed. A
        // layer that moved 0.2 while the ground moved 1 gives 0.2.
        Assert.Equal([0.05, 0.2, 0.5],
            layers.Select((layer, i) => Math.Round((layer.Position.X - before[i]) / ground, 2)));

        // No creel may open here, as wilds and respins would change the wins that the forced board
        // is chosen for.
        VeskoTuning.instance!._wildStacksEnabled = false;
        // One win of four symbols, and no free spins to follow, so exactly four slices are due.
        Game.Force(spin => spin._freeSpins == 0 && spin._totalPayout > 0 && HasOneWinOfFour());
        Game.PressSpin();
        Game.Until(() => Slices > 0);
        Assert.Equal((4, "run"), (Slices, Runner._runner.Current));
        Game.Until(() => Slices == 0, 2);
        Game.Until(() => Runner._runner.Current == "walk", 12);

        // Time enough for tiles that leave on the left to be used again on the right.
        Game.Wait(30);
        // Sorted by place, because reused tiles no longer stand in the order of the list.
        var places = tiles.Select(tile => tile.Node.Position.X).Order().ToArray();
        Assert.All(places.Zip(places[1..]), pair => Assert.Equal(tiles[0]._width, pair.Second - pair.First, 0.01));
        // The ground reaches beyond both edges of the screen.
        Assert.True(places[0] < -10 && places[^1] > 14);

        Runner.ResetButton();
        Game.Wait(1);
        // Set back after a second of standing, so that any way made while he came to a halt
        // doesn't count.
        ground = 0;
        Game.Wait(1);
        Assert.Equal((0, "Base.idle"), (ground, Runner._runner.Current));

        // Asked while the forced spin is chosen, so it works out the wins from the model's current
        // final board.
        bool HasOneWinOfFour()
        {
            var wins = Model.GetSpinResults(Model._symbolCollectionManagerModel._finalBoard);
            return wins.Count == 1 && wins[0]._count == 4;
        }
    }

    [Fact]
    public void A_layer_that_starts_anew_loses_no_way()
    {
        var wall = World.Root.GetAllBelow<BackgroundObjectParallaxController>()
            .Single(layers => layers.Node.Name == "walls");
        // The way a layer jumps back when it starts anew: from the left mark to the right one.
        var length = wall._offScreenRight!.Position.X - wall._offScreenLeft!.Position.X;
        var picture = wall._backgroundObjects[0];
        var ground = 0f;
        var turns = 0;
        Runner._onGroundMoved += distance => ground += distance;
        Game.Wait(0.5);
        var start = picture.Position.X;
        // The further the picture lies behind the runner, the less it moves: at a depth of 4 it
        // makes a quarter of the ground's way.
        var share = 1 / Math.Abs(picture.Position.Z - Runner._runnerRoot.Position.Z);
        // Start and ground must be taken at the same moment, or the sum at the end is off by the
        // way made in between.
        ground = 0;
        while (turns < 5)
        {
            var before = picture.Position.X;
            Game.Wait();
            // The picture drifts to the left, so an x that grows means that it has started anew.
            turns += picture.Position.X > before ? 1 : 0;
        }
        // Five turns add up any small loss. A picture put exactly on the right mark, without the
        // bit it had overshot the left one, would fall behind a little each time.
        Assert.Equal(start + ground * share + turns * length, picture.Position.X, 0.01);
    }

    [Theory]
    [InlineData("left alone")]
    [InlineData("tapped")]
    [InlineData("cut short")]
    public void The_run_pays_what_its_baskets_and_boxes_show_and_gives_the_machine_back(string how)
    {
        // Camera and reels are moved for the run, so their places are noted before it starts.
        var camera = Camera.Position;
        var reels = Machine._reelsHolder!.Position;
        var paid = 0.0;
        Machine.OnEndMinigame += (_, prize) => paid = prize!._quantity;
        // Has to come before the press, so that this spin is the one that starts the run.
        VeskoFeatures.FillBoxes(Game);
        Game.PressSpin();
        Game.Until(() => VeskoBonusGame.instance != null);
        var game = VeskoBonusGame.instance!;
        Assert.Equal(Boxes.Select(box => box.Animal), game._boxes.Select(box => box.Animal));
        var music = new HashSet<string>();
        // Read as the run begins, to be compared with the payout at its end.
        var boxes = game._boxes.Sum(box => Coins(box._value!));
        var baskets = new Dictionary<PrizeBasket, double>();
        var total = 0.0;
        // Each of the five boxes holds half a bet.
        Assert.Equal(2.5 * Model._lastBetAmount, boxes);

        for (var frame = 0; game.Exists(); frame++)
        {
            // Stops the test if the run never ends.
            Assert.True(frame < 3000);
            // A basket's label is empty until it shows its prize. Each one is read once, when its
            // text first appears, and the runner must then be close to it.
            foreach (var basket in World.Root.GetAllBelow<PrizeBasket>()
                .Where(basket => basket._amount!.Text != "" && !baskets.ContainsKey(basket)))
            {
                baskets[basket] = Coins(basket._amount!);
                var place = basket._target!.Position.AsVector2();
                Assert.InRange(Vector2.Distance(place, Runner._runnerRoot.Position.AsVector2()), 0, 1.6);
            }
            // Read on each pass, so that the last amount shown is still known when the game is
            // gone.
            total = Coins(game._total!);
            music.Add(Music);
            // A big win text holds up the run until someone taps, so even the run that is left
            // alone needs taps there.
            if ((how == "tapped" || BigWinText.instance!._isBlockingFlow) && frame % 5 == 0)
                game.Advance();
            if (how == "cut short" && frame == 150)
                Runner.DebugToggleCameraTransition();
            Game.Wait();
        }

        // Holds for all three ways: a run that is cut short pays what its total had reached.
        Assert.Equal(total, paid);
        // A full run counts all boxes and baskets. One cut short at frame 150 must have left some
        // out, or the cut came too late to test anything.
        var haveAllCounted = paid == boxes + baskets.Values.Sum();
        Assert.Equal(how != "cut short", haveAllCounted);
        Game.TapUntil(() => Game.IsMachineAtRest && Runner._runner.Current == "walk");
        // Lets the camera and the reels settle before their places are compared exactly.
        Game.Wait(2);
        Assert.Equal((camera, reels), (Camera.Position, Machine._reelsHolder.Position));
        // The run has music of its own, and then the machine's comes back.
        Assert.Equal((2, "vesko-music"), (music.Count, Music));
        Assert.All(Boxes, box => Assert.Null(box.Animal));
        // The run's end brings the developers' panel back, but never to a regular player.
        Assert.False(Runner._debugUI!.Active);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Runs_amid_free_spins_and_respins_are_all_played_and_paid()
    {
        // Made before the first series, so that its checks can cover all of them.
        var ledger = new Ledger(Game);
        var won = 0;
        var played = 0;
        var amidRespins = 0;
        VeskoTuning.instance!._captureAnimalChance = 0.6f;
        VeskoTuning.instance._firstWildStackChanceFreeSpins = 1;
        // Runs are counted as won when the reels stop and as played when they end. Equal counts at
        // the end mean that none was lost or played twice.
        Machine.OnReelsStopped += () => won += Model._currentSpinResultSummary!._minigamePlays;
        Machine.OnEndMinigame += (_, _) =>
        {
            played++;
            // Special spins still to come at the end of a run mean that it fell between respins.
            if (Model._numSpecialSpins > 0)
                amidRespins++;
        };
        // Whether a run falls amid respins is left to chance, so series are played until one does,
        // at most 30.
        for (var series = 0; amidRespins == 0; series++)
        {
            Assert.True(series < 30);
            Game.Force(ForcedWinType.Scatter);
            Game.PlaySpin();
            ledger.Check($"series {series}");
        }
        Assert.Equal(won, played);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Who_is_sent_away_during_the_run_finds_reels_and_cameras_at_home()
    {
        var camera = Camera.Position;
        MachineFeatures.Of("vesko").Single(feature => feature.Name == "bonus").Reach(Game);
        // Five seconds in, the run is under way and things are away from their usual places.
        Game.Wait(5);
        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        Game.UntilBackInLobby();
        Game.Enter("halvenrun");

        // Machine is by now the one just entered. Its reels must hang below its own node, and the
        // camera must be where it was before the run.
        Assert.Equal((camera, Machine.Node), (Camera.Position, Machine._reelsHolder!.Parent));
        // Place and size must be the untouched ones, with all five reels still in the holder.
        Assert.Equal((Vector3.Zero, Vector3.One, 5),
            (Machine._reelsHolder.LocalPosition, Machine._reelsHolder.LocalScale, Machine._reelsHolder.ChildCount));
        Assert.Empty(World.Root.GetAllBelow<GroundFollower>());
        Game.AssertNoErrors();
    }

    private int Animals => Machine.Node.GetBelow<CustomLockedReelSymbolSwapView>()!.Node.GetAllBelow<Animator>()
        .Count(animator => animator.Current == "flee");
    private static int Slices => World.Root.GetAllBelow<RingController>().Count;

    /// <summary>
    /// Leaves out the extra symbols beyond the visible rows, so that row 0 is the top one on
    /// screen, as in the model's board.
    /// </summary>
    private static ReelSymbol Cell(int reel, int row) =>
        ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)![row];

    /// <summary>
    /// Reads "1,250" as 1250 whatever the system's language. An empty label would throw, which is
    /// why baskets without text are passed over above.
    /// </summary>
    private static double Coins(Label label) => double.Parse(label.Text, System.Globalization.NumberStyles.Number,
        System.Globalization.CultureInfo.InvariantCulture);
}
