/*
 * Plays the animations that lead from a lobby card into its machine and those that show a
 * download, and checks that the lobby can be used afterwards. Tests pick a look in Footprint or
 * mark a theme for download, click its tile, and then let game time run until the machine or a
 * message appears. Downloads are slowed by HoldBackDownloads or spoiled by a FaultyHost, both set
 * up before the click that starts them. The last two tests need no machine and look at spawned
 * templates directly.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class CardAnimationTests : LobbyTest
{
    /// <summary>
    /// xUnit builds a new object for each test case, so each begins with a game that has just been
    /// started.
    /// </summary>
    public CardAnimationTests() => Game.Start();

    private static PrefabFootprintConfig Footprint => UiManager.instance._footprint;

    private DownloadAnimationControllerBase Status => Game.Tile("ostrelay")._downloadAnimation!;

    [Theory]
    [InlineData("enter-growing-card")]
    [InlineData("enter-fireflies")]
    [InlineData("enter-panel")]
    public void Each_way_in_ends_in_a_machine_or_else_in_a_lobby_that_can_be_seen(string look)
    {
        Footprint.themeLoadingAnimation = look;
        // The second visit shows that the first left the tiles and the lobby fit for another way
        // in.
        for (var visit = 0; visit < 2; visit++)
        {
            Game.Click(Game.Tile("halvenrun").Node);
            Game.Wait(0.4);
            // The object is kept because the wait below asks whether this very animation is gone,
            // not just whether the machine is open.
            var animation = ThemeSelectorAnimation._runningInstance!;
            Game.Until(() => Game.IsInMachine && !animation.Exists(), 3);
            // Left in their place, the empty tiles would flash over the reels on the way back.
            Assert.Equal(UiManager.instance.GetLobbyHidePosition().Y, Lobby._scrollRectTransform!.LocalPosition.Y);
            Game.GoBack();
        }
        // A lobby node without a Group has nothing that could fade it, and counts as fully
        // visible.
        Assert.Equal(1, Lobby.Node.Get<Group>()?.Alpha ?? 1);
        Game.AssertNoErrors();

        // An empty template takes the place of the machine, so the entry fails after its animation
        // has begun. The animation must then go away and leave the other cards usable.
        Assets.Add("slot machine - ostrelay", Template.Parse("broken", "{}")!);
        Game.Until(() => !Game.Tile("ostrelay").IsCleared);
        Game.Wait(1.5);
        Game.Click(Game.Tile("ostrelay").Node);
        Game.Wait(0.4);
        var failed = ThemeSelectorAnimation._runningInstance!;
        Game.Click("OK");
        Game.UntilFree();
        Assert.False(failed.Exists());
        Game.EnterByCard("halvenrun");
    }

    [Theory]
    [InlineData("download-keyhole", false)]
    [InlineData("download-bars", true)]
    public void A_download_that_breaks_off_or_is_forged_says_so_and_a_second_click_tries_again(string look, bool forged)
    {
        Footprint.downloadingAnimation = look;
        Theme("ostrelay")._dlSlot = true;
        // No check of the connection, which would tell of the broken line in a dialog of its own.
        RemoteSaves.instance!._nextRetry = double.MaxValue;
        var bundle = File.ReadAllBytes(Path.Combine(GameContent.Find(), "hosted",
            DownloadManager.GetThemePackageFilename("ostrelay")));
        // The forged bundle is well packed but has other contents than the real one, and is sent
        // whole. The real one is sent with a Cut, so that the line breaks.
        var sent = forged ? Bundle.Pack([new("ostrelay/theme.json", "{}"u8.ToArray())], out _) : bundle;
        using var host = new FaultyHost(sent) { Cut = forged ? 0 : 99 };
        GameHosts._content = host.Address;

        Game.Click(Game.Tile("ostrelay").Node);
        Assert.True(Status._busy!.Active);
        // The limit is this long because the failure shows only after the game's own repeated
        // tries.
        Game.Until(() => Status._failed!.Active, 200);
        // The button only closes the message: the game has tried again by itself, and has given up.
        if (forged)
            Game.Click("Retry");
        Game.UntilFree();
        Assert.True(Game.IsInLobby && !Lobby._themeIsDownloading);

        // From here the host sends the real bundle uncut, so the second click can succeed. The old
        // failure sign must vanish with the click, before the download ends.
        host.File = bundle;
        host.Cut = 0;
        Game.Click(Game.Tile("ostrelay").Node);
        Assert.False(Status._failed!.Active);
        Game.Until(() => Game.IsInMachine);
    }

    [Fact]
    public void A_slow_download_shows_its_keyhole_and_leaves_the_lobby_free()
    {
        Theme("ostrelay")._dlSlot = true;
        HoldBackDownloads();
        Game.Click(Game.Tile("ostrelay").Node);
        Game.Wait(2);
        Assert.Contains(Status.Node.GetAllBelow<Label>(), label => label.Text == "0%");
        // The device is kept awake only as long as the download runs; after the entry it may sleep
        // again.
        Assert.True(Game.IsInLobby && Device.Current.KeepsAwake);

        Game.ServerOptions.Faults.Delay = TimeSpan.Zero;
        Game.Until(() => Game.IsInMachine);
        Assert.False(Device.Current.KeepsAwake);
    }

    [Fact]
    public void A_card_that_was_scrolled_away_during_its_download_comes_back_and_is_entered()
    {
        // The extra machines make the row long enough for a jump to the last of them to push
        // ostrelay off the screen.
        AddMachines(12);
        Theme("ostrelay")._dlSlot = true;
        HoldBackDownloads();
        Game.Click(Game.Tile("ostrelay").Node);
        Lobby.SelectTheme("extra11", startPlaying: false, time: 0, fromPromo: false, fromBuild: false);
        Assert.True(Game.Tile("ostrelay").IsTileOffScreen());

        Game.ServerOptions.Faults.Delay = TimeSpan.Zero;
        // The lobby locks when the download is done and the entry begins. By then the card must be
        // back in sight, since the animation starts from it.
        Game.Until(() => Lobby._locked);
        Assert.False(Game.Tile("ostrelay").IsTileOffScreen());
        Game.Until(() => Game.IsInMachine);
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_keyhole_of_a_machine_that_keys_have_opened_flies_from_the_middle_to_its_card()
    {
        Theme("ostrelay")._dlSlot = true;
        HoldBackDownloads();
        // The unlock starts the download by itself, without a click on the card.
        Game.Tile("ostrelay").OnUnlock();
        var keyhole = ((DownloadAnimationController)Status)._keyHole;
        Assert.Equal((512, 384), (MathF.Round(keyhole.Position.X), MathF.Round(keyhole.Position.Y)));

        // After 0.8 seconds the flight is over: the keyhole is at the card, in full size and
        // upright. Positions are rounded because they are floats.
        Game.Wait(0.8);
        Assert.Equal((MathF.Round(Status.Node.Position.X), 1, 0),
            (MathF.Round(keyhole.Position.X), keyhole.LocalScale.X, keyhole.LocalAngle));
        Game.ServerOptions.Faults.Delay = TimeSpan.Zero;
        Game.Until(() => Game.IsInMachine);
    }

    // The stem is full at 70 percent; the water's edge is widest at 85, in the middle of the head.
    [Theory]
    [InlineData(35, 0.5f, 0, 1)]
    [InlineData(85, 1, 0.5f, 1.5f)]
    [InlineData(150, 1, 1, 1)]
    public void The_keyhole_fills_its_stem_and_then_its_head(float percent, float stem, float head, float edgeWidth)
    {
        var keyhole = Assets.Load<Template>("download-keyhole")!.Spawn().Get<DownloadAnimationController>()!;
        // 35 percent fill 35 / 70 = 0.5 of the stem, and 85 fill (85 - 70) / 30 = 0.5 of the head.
        // 150 is beyond the end and must not overfill either.
        keyhole.progress = percent;
        Assert.Equal((stem, head, edgeWidth),
            (keyhole._water1.LocalScale.Y, keyhole._water2.LocalScale.Y, keyhole._edge.LocalScale.X));
    }

    [Fact]
    public void The_small_panels_page_moves()
    {
        var page = Assets.Load<Template>("demo/small-panels")!.Spawn();
        var plate = page.GetBelow<BetExpandingUI>()!;
        var sweeps = page.GetAllBelow<SymbolHighlight>(includeHidden: true);
        Game.Wait();
        // The height at rest is read after one frame and before the first OnShow, as both later
        // checks are measured from it.
        var rest = plate._mainPanel.LocalPosition.Y;
        plate.OnShow();
        sweeps.ForEach(sweep => sweep.OpenGate());
        sweeps[0].PlaySymbolEffect_HighlightMask();
        sweeps[1].PlaySymbolEffect_ColorScroll();
        Game.Wait(0.5);
        // The gleam has set out at 0.6, and is halfway to the middle.
        Assert.InRange(sweeps[0]._effectSprite!.Scroll.X, 0.2, 0.4);
        Game.Wait(0.5);

        Assert.Equal((rest + 80, 1), (plate._mainPanel.LocalPosition.Y, plate._expandedCanvas.Alpha));
        // After one second the gleam crosses the middle.
        Assert.InRange(sweeps[0]._effectSprite!.Scroll.X, -0.05, 0.05);
        Assert.Equal("OTTER", page.GetBelow<PaytableHighSymbol>()!._title.Text);
        // Only one highlight runs its effect, and the gleam came first.
        Assert.Equal(0, sweeps[1]._effectMat!.Values.X);
        // The downloads begin at 60 percent, and gain 25 a second.
        Assert.All(page.GetAllBelow<DownloadAnimationControllerBase>(), look => Assert.InRange(look.progress, 84, 88));

        // The second time it closes.
        plate.OnShow();
        Game.Wait(0.3);
        Assert.Equal((rest, false), (plate._mainPanel.LocalPosition.Y, plate._expandedCanvas.Node.Active));
    }

    /// <summary>
    /// An hour's delay holds the bundles back for the whole test. Setting the delay to zero again
    /// lets the waiting download through, so tests can choose the moment when it ends.
    /// </summary>
    private void HoldBackDownloads()
    {
        Game.ServerOptions.Faults.Path = "/" + AssetBundleUtility.ASSET_BUNDLE_FOLDER_NAME;
        Game.ServerOptions.Faults.Delay = TimeSpan.FromHours(1);
    }
}
