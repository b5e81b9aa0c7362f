/*
 * Tests the developers' measuring and logging tools: the size texts, the reader of simulated
 * spins, the views of the final board and of memory, the logs of sounds and sequences, and the
 * demo pages. Most tests start a game, bring a tool to life by a panel button or by spawning its
 * template, and compare what it shows with the model or the log. The sequence tools are reached
 * through static instances, which exist only after "Log sequences" has been pressed.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class ProbeTests : PlayedTest
{
    /// <summary>
    /// The number is divided by 1024 until it fits its unit: 1536 bytes give 1.5 KB, and 1152 give
    /// 1.125, shown as 1.12. 1023 is still told in bytes. Terabytes are the last step, so 2048 of
    /// them do not turn into a larger unit.
    /// </summary>
    [Theory]
    [InlineData(1023, "1023 B")]
    [InlineData(1536, "1.5 KB")]
    [InlineData(1152, "1.12 KB")]
    [InlineData(3L << 30, "3 GB")]
    [InlineData(2048L << 40, "2048 TB")]
    public void Sizes_are_told_in_their_unit(long bytes, string text) =>
        Assert.Equal(text, DebugUI.GetSizeString(bytes));

    // Sequences, the feature that shows (SA: scatters, BA: bonus), its plays, the win in bets, and the feature's.
    // Without a feature the last number does not count; a line that is too short names no sequence.
    [Theory]
    [InlineData("TeaseA BigRollB SA 10 0.5 14.25", 10, 0, 14.75, true)]
    [InlineData("TeaseA BA 2 1 3", 0, 2, 4, true)]
    [InlineData("TeaseA - 0 2 9", 0, 0, 2, true)]
    [InlineData("TeaseA 2 9", 0, 0, 2, false)]
    [InlineData("", 0, 0, 0, false)]
    public void Simulated_spins_are_read_from_their_end(string line, double freeSpins, double plays,
        double total, bool listsTease)
    {
        // In the first line the last three fields are 10 plays, 0.5 for the spin and 14.25 for the
        // feature, which makes 14.75. With "-" in place of a feature the closing 9 is left out and
        // the total stays 2.
        var spin = new ReelSpinResultsWriter.ReelSpinResults(line);
        Assert.Equal((freeSpins, plays, total, listsTease),
            (spin._freeSpins, spin._miniGamePlays, spin._totalWinRatio,
                spin.ContainsSequence(new ReelSpinSequence { _useStatsName = true, _statsName = "TeaseA" })));
    }

    [Fact]
    public void Board_view_sound_log_and_sequence_log_follow_a_spin()
    {
        Game.StartAsAdmin();
        Game.Enter("halvenrun");
        foreach (var button in (string[])["Log sequences", "Log sounds", "Debug\nFinal Board", "Scatter: 3+"])
            Game.PressOnPanel(button);
        // Written in capitals while the log has small letters, so the filter must not mind the
        // case.
        World.Root.GetBelow<AudioPlayerDebug>()!._soundFilter = "HALVENRUN";
        Game.Log.Clear();
        Game.PressSpin();
        Game.Until(() => Machine._inFreeSpinsStartScreen);

        // The cells are strung together reel by reel, and the labels must come in that same order.
        // The second line of a label is the symbol's name.
        var board = Model._symbolCollectionManagerModel._finalBoard.SelectMany(reel => reel)
            .Select(cell => cell._symbolValue.ToString());
        Assert.Equal(board,
            World.Root.GetBelow<FinalBoardDebug>()!.Node.GetAllBelow<Label>().Select(cell => cell.Text.Split('\n')[1]));
        Assert.Contains(Game.Log,
            line => line.Contains("Count: 1 Sim: 0 Spins: scatter-chase ") && line.EndsWith($" {Model._numFreeSpins}"));
        Assert.Contains(Game.Log, line => line.Contains("<Stop>"));
        Assert.All(Game.Log.Where(line => line.Contains("<Play>")), line => Assert.Contains("halvenrun", line));

        var stats = AudioPlayerStatsClient.instance!._audios!;
        // Picked while the list still holds it, to see that it has gone once the list is cleaned
        // up.
        var heard = stats._list.First(entry => entry._numPlayed > 0);
        // At its end the list keeps only the sounds that have never played.
        AudioPlayerStatsClient.instance.Node.DestroyNow();
        Assert.DoesNotContain(heard, stats._list);
        Assert.NotEmpty(stats._list);

        var writer = ReelSpinResultsWriter.instance!;
        // The folder need not exist yet, and writing the file would fail without it.
        Directory.CreateDirectory(Path.GetDirectoryName(ReelSpinResultsWriter.GetFilename())!);
        File.WriteAllText(ReelSpinResultsWriter.GetFilename(), """["- 0 1 0", "SA 8 0 20"]""");
        writer.ReadInfo();
        // Reading starts at the first entry, so one step leads to the second, with its 8 free
        // spins. Reset leaves no current result and a count of 0.
        writer.IncrementResult();
        Assert.Equal((8, "SA 8 0 20"), (writer.GetCurrentResult()!._freeSpins, writer.GetStringResult()));
        writer.Reset();
        Assert.Equal((null, 0), (writer.GetCurrentResult(), writer._count));
    }

    [Fact]
    public void The_views_name_tall_cells_and_list_what_is_in_memory()
    {
        Game.StartAsRegular();
        Game.Quit();
        Game.StartAsAdmin();
        Game.Enter("whalewick");
        Game.Force(ForcedWinType.Scatter);
        Game.PressSpin();
        Game.Until(() => Machine._inFreeSpinsStartScreen);
        // Spawned when the scatters have landed, so that it shows the board that brought the free
        // spins.
        var board = Assets.Load<Template>("final-board")!.Spawn();
        var overlay = Assets.Load<Template>("DebugUI")!.Spawn().Get<DebugUI>()!;
        Game.Wait(0.2);

        // Here a whale that fills its reel brings the free spins; its cells count from the lowest, 0 to 3.
        Assert.Contains(board.GetAllBelow<Label>(), cell => cell.Text.EndsWith("Mid7\n_tallPos: 3"));
        overlay.Node.Add<MeshView>();
        Action[] lists = [overlay.UpdateAudioClipsList, overlay.UpdateMeshesList, overlay.UpdateMaterialList];
        foreach (var list in lists)
        {
            list();
            Game.Wait(0.1);
            // Checked first because the test of the lines below would also pass on an empty list.
            Assert.NotEmpty(overlay._root.GetAllBelow<DebugUILine>());
            Assert.All(overlay._root.GetAllBelow<DebugUILine>(),
                line => Assert.Matches(@" / [\d.]+ [KM]?B$", line._text.text));
        }
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("DebugUI")]
    [InlineData("final-board")]
    public void Every_control_of_a_view_works_and_its_cross_closes_it(string name)
    {
        Game.StartAsAdmin();
        Game.Enter("halvenrun");
        var view = Assets.Load<Template>(name)!.Spawn();
        // The cross is known by the name of its picture. Its button is kept out of the loop, since
        // a click on it would close the view before the other controls had their turn.
        var cross = view.GetAllBelow<Picture>().First(picture => picture.Sprite?.Name.Contains("close") == true).Node;
        foreach (var control in view.GetAllBelow<Control>()
            .Where(control => control is Button or Toggle && control != cross.GetAbove<Button>()))
        {
            Game.Click(control.Node);
            Game.Wait(0.2);
            // The second click brings a toggle back to where it was, so each control is tried in
            // both directions.
            Game.Click(control.Node);
            Game.Wait(0.2);
        }
        Game.Click(cross);
        Game.Wait(0.2);

        Assert.False(view.Exists());
        Game.AssertNoErrors();
    }

    [Fact]
    public void Simulated_wins_are_summed_by_their_kind()
    {
        Game.StartAsAdmin();
        Game.Enter("halvenrun");
        Game.PressOnPanel("Log sequences");
        var spins = ReelSpinManager.instance!;
        var writer = ReelSpinResultsWriter.instance!;
        foreach (var (coins, isFeature) in new[] { (5, false), (300, true), (20, false) })
        {
            spins.AddSimulatorInfo(coins, isFeature);
            ReelSpinResultsHelpers.AddWinInfo(coins, isFeature);
        }
        // 5 and 20 make the 25 of normal wins, and the 300 of the feature bring the sum to 325.
        // The two _currentWin fields differ: the manager's holds the whole sum, the writer's only
        // the normal wins.
        Assert.Equal((325, 300, 25, 300, 25),
            (spins._currentWin, spins._scatterAmount, spins._normalWinAmount,
                writer._featureWinAmount, writer._currentWin));
    }

    [Fact]
    public void The_demo_pages_move_measure_and_log()
    {
        Game.Start();
        var page = Assets.Load<Template>("demo/probes")!.Spawn();
        var symbols = page.GetBelow<SlotReelEditor>()!._symbols;
        var figures = page.GetBelow<FrameDiagnostics>()!;
        // With so low a limit a single effect is enough to make the page name an offender.
        figures._particleLimit = 1;
        page.Get<EffectManager>()!.Spawn();
        page.GetBelow<Slider>()!.Value = -40;
        // The memory figure starts at zero and is filled in later. Without this wait the pattern
        // below, which wants a first digit from 1 to 9, could fail.
        Steady.Await(() => MemoryDebug.Used > 0);
        Game.Wait(10);

        // From one place below the column to one place above it, give or take a unit.
        Assert.All(symbols, symbol => Assert.InRange(symbol.Node.LocalPosition.Y, -301, 451));
        Assert.Equal(-40, page.GetBelow<TransformFromSlider>()!.Node.LocalPosition.X);
        Assert.Contains("Worst offender: ", figures._particleInfo.Text);
        Assert.Matches(@"^Memory \(mb\): [1-9][\d,.]+ / [1-9]", figures._memoryInfo.Text);

        Assets.Load<Template>("demo/load-time")!.Spawn();
        Game.Window<LoadTimeTestFullScreenWindow>();
        // Before and after its creation, before and after its start, and at the end of its first frame.
        Assert.Equal(5, Game.Log.Count(line => line.Contains("Load time test")));
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_VIP_table_replaces_only_the_lists_that_it_has()
    {
        Game.Start();
        var table = Assets.Load<Template>("demo/vip-table")!.Get<VipDebugOverrideData>();
        GameSettings.instance._asset._vipData = new(table);
        // Has the tuning data fetched again once the table is in place, so that the checks see the
        // server's lists and the table together.
        DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: true);
        Game.Wait(1);

        // The points are the table's. It has no names, so the server's stay.
        Assert.Equal(10, Brain.instance._vipManagerModel!.GetPointsForNextLevel());
        Assert.Equal("Reed", TuningDataManager._data!.vipNames![0]);
    }
}
