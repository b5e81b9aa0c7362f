/*
 * Plays machines in the edition that sets them inside a cabinet, and checks that the cabinet and
 * the machine fit together. One part measures places and sizes: reels, shade, hint and nest boxes
 * against the bezel or window. Another drives the cabinet's own displays, such as the lit balance,
 * bonus count, jackpot panel and glow, partly by direct calls and partly by playing a feature. The
 * rest looks at what a theme may change and at what must be undone on the way back to the lobby.
 */
using Quillmarsh.Engine;
using static Quillmarsh.Game.ReelSpinVFXConfiguration;

namespace Quillmarsh.Game.Tests;

public class CabinetTests : PlayedTest
{
    /// <summary>
    /// The edition must be chosen before the game starts, which each test does itself, by Enter or
    /// by its own steps.
    /// </summary>
    public CabinetTests() => Game.ChooseEdition(GameGeneration.Brisbow);

    private static UiManagerBrisbow Cabinet => UiManagerBrisbow.instance!;

    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void A_machine_stands_inside_the_bezel_and_plays_each_feature_there(string machine)
    {
        Game.StartAsRegular();
        Game.Enter(machine);
        // The upper limit is 456 + 2 × 32 = 520, with 0.1 for rounding. The lower one catches a
        // bezel that has collapsed.
        var bezel = Cabinet._bezel.WorldBounds;
        // The greatest window is 456 high, and the bezel adds 32 above and below.
        Assert.InRange(bezel.Height, 350, 520.1);
        Assert.All(
            ReelManagerView.instance!._reels.SelectMany(reel => reel._symbolsVisible)
                .Select(cell => cell.GetPosition(includeOffset: false)),
            place => Assert.True(bezel.Contains(new(place.X, place.Y))));
        // The machine has marked the frame that gives way to the bezel.
        Assert.NotEmpty(World.Root.GetAllBelow<OwnFrame>(includeHidden: true));
        // The features run one after another in the same session, so each must come back to rest
        // before the next is forced.
        foreach (var feature in MachineFeatures.Of(machine))
        {
            feature.Reach(Game);
            Game.TapUntil(() => Game.IsMachineAtRest);
        }
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_shade_of_a_win_covers_reels_that_the_cabinet_has_shrunk()
    {
        Game.StartAsRegular();
        Game.Enter("whalewick");
        MachineFeature.Win.Reach(Game);
        Game.Wait(1);

        var shade = Machine.Node.GetBelow<DarkSymbolsWhenNotInPaylines>()!._shade!;
        // The bezel is the window grown by 32 on each side.
        Assert.Equal(Cabinet._bezel.WorldBounds.Width - 64, shade.WorldBounds.Width, 12f);
    }

    [Fact]
    public void The_hint_to_tap_leaves_the_amount_of_a_big_win_free()
    {
        Enter("halvenrun");
        Game.Force(ForcedWinType.BigWin);
        Game.PressSpin();
        Game.Until(() => BigWinText.instance!._isBlockingFlow);
        // Time for the hint to appear while the banner still holds the flow, so that both are in
        // their places when measured.
        Game.Wait(15);

        var banner = BigWinText.instance!._customBigWin;
        // The two must be at least 60 apart, or the hint would touch the digits. The limit of 100
        // keeps it from drifting away from the banner.
        var hint = banner._tapHint.Node.GetBelow<Label>()!.Node;
        // Half of the digits with their outline, and half of the hint.
        Assert.InRange(banner.Placed!._creditText!.Node.Position.Y - hint.Position.Y, 45 + 15, 100);
    }

    [Fact]
    public void The_nest_boxes_stand_in_the_window_beside_the_reels()
    {
        Enter("vesko");
        var window = Cabinet._backing.WorldBounds;
        // Hidden parts count too, since they may be shown later. Both corners are checked below,
        // so a part must lie inside as a whole and not just with its middle.
        var parts = Machine.Node.GetAllBelow<AnimalContainer>()
            .SelectMany(box => box.Node.GetAllBelow<Renderer>(includeHidden: true));
        Assert.All(parts,
            part => Assert.True(window.Contains(part.WorldBounds.Min) && window.Contains(part.WorldBounds.Max)));
    }

    [Theory]
    [InlineData(1, 1.9, true)]
    [InlineData(1, 2.1, false)]
    [InlineData(5, 6, true)]
    public void The_balance_is_lit_for_two_seconds_or_until_a_long_count_is_stopped(float countTime,
        double after, bool isLit)
    {
        Enter("halvenrun");
        // A count of 1 second keeps the light on for 2: lit at 1.9, dark at 2.1. A count of 5 is
        // still lit at 6, until the count is stopped. Stopping it when the light is already out
        // must change nothing.
        Cabinet.AnimateCreditsFor(countTime);
        Game.Wait(after);
        Assert.Equal(isLit, Cabinet._creditsHighlight!.Node.Active);
        Machine.StopCountUp();
        Assert.False(Cabinet._creditsHighlight.Node.Active);
    }

    [Fact]
    public void The_count_rises_by_one_each_half_second_however_it_is_fed()
    {
        Enter("halvenrun");
        var area = Cabinet._bonusRoot;
        area.SetBonusDataInitial(50_000, icon: null);
        Cabinet.ShowBonusArea();
        // Amounts are added to what is still to be counted: 3 and then 2 make 5. The first step
        // comes at once and the others half a second apart, so 2 is shown at 0.75 s, 4 at 1.75 s
        // and 5 from 2 s on. The total is 5 × 50K = 250K.
        area.UpdateBonusData(3);
        Assert.NotNull(Cabinet.PunchJackpotAreaScale(0.1f, 0.5f));
        Game.Wait(0.75);
        area.UpdateBonusData(2);
        Assert.Equal("2", area._bonusMultiplier.Text);
        Game.Wait(1);
        Assert.Equal("4", area._bonusMultiplier.Text);
        Game.Wait(3);
        Assert.Equal(("50K", "5", "250K"),
            (area._bonusCredits.Text, area._bonusMultiplier.Text, area._bonusTotal.Text));
        // The punch started above lasts half a second and must leave the panel at its normal size.
        Assert.Equal(1, Cabinet._topInfoPanel.LocalScale.X, 3);
    }

    [Fact]
    public void A_quick_stop_ends_the_laughing_head_and_leaving_takes_its_sounds_away()
    {
        Enter("emberloaf");
        // The head has greeted by then.
        Game.Wait(4);
        // Kept in a variable, because the same sounds are looked at again from the lobby.
        var audio = ReelSpinManager.instance!._audio;
        // This sets the sounds up anew, and the cabinet's must outlast it.
        audio.SetCustomLandingSounds(scatter: null, bonus: null, wild: null);
        Assert.Equal([Machine._themeConfig!._reelAnimation!], audio._sfxDict[ReelSpinSFX.ThemeReelAnimation]);
        // The theme's own takes the place of the cabinet's, and this theme has none.
        Assert.Empty(audio._sfxDict[ReelSpinSFX.VOChance]!);

        // A spin without payout or free spins, so that nothing else holds up the quick stop.
        Game.Force(spin => spin._totalPayout == 0 && spin._freeSpins == 0);
        Game.PressSpin();
        Cabinet.PlayLaughingHeadAnimation();
        Game.Wait(0.5);
        var head = World.Root.GetBelow<CabinetAnimation>()!;
        // Space stops the spin early, and the head, started by hand above, must go with it instead
        // of playing to its end.
        Game.Type(Key.Space);
        Game.Wait(0.5);
        Assert.False(head.Node.Active);

        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        Game.TapUntil(() => Game.IsInLobby);
        // The flag is static, so if it stayed set, the next machine would have the head too. The
        // object and its entry among the sounds must go for the same reason.
        Assert.False(head.Exists() || CustomBrisbowUiSetup.useLaughingHead
            || audio._sfxDict.ContainsKey(ReelSpinSFX.ThemeLaughingHead));
        // The list was empty at the machine, where the theme's missing sounds had replaced it.
        // Filled again, it shows that the cabinet's own are back.
        Assert.NotEmpty(audio._sfxDict[ReelSpinSFX.VOChance]!);
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_top_panel_holds_the_jackpot_except_while_it_counts_and_tells_a_small_bet_what_it_takes()
    {
        // A jackpot, which outlasts the test and asks for a middle bet. The columns are explained in tournaments.txt.
        Game.AnnounceTournaments("emberloaf, 52560000, 1x, 150x, 0, 1, 0, 0, 0, yes, Purse");
        Game.StartAsRegular();
        Game.EnterTournament("emberloaf");
        var counter = Machine._uiManagerSlotMachine!._jackpotPos!;
        Assert.Equal(Cabinet._jackpotRoot.Position.Y, counter.GetBelow<JackpotCounter>()!.Node.Position.Y, 0.5);
        Assert.False(Cabinet._jackpotDescription.Node.ActiveInTree);
        // One step down takes the bet below what the jackpot asks for, so the description, hidden
        // until now, must appear.
        Machine.ChangeBetIndex(-1, dropToLowestIfOutOfRange: false);
        Assert.True(Cabinet._jackpotDescription.Node.ActiveInTree);

        EmberloafFeatures.Loaves.Reach(Game);
        // The bonus count takes over the panel: the description goes although the bet is still too
        // small, and the counter is made transparent rather than switched off.
        Assert.Equal((true, false, 0f),
            (Cabinet._bonusRoot.Node.ActiveInTree, Cabinet._jackpotDescription.Node.ActiveInTree,
                counter.Get<Group>()!.Alpha));
        Game.TapUntil(() => Game.IsMachineAtRest);
        Assert.Equal((false, true, 1f),
            (Cabinet._bonusRoot.Node.ActiveInTree, Cabinet._jackpotDescription.Node.ActiveInTree,
                counter.Get<Group>()!.Alpha));
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_glow_follows_the_effects_and_the_rainbows_of_the_theme()
    {
        Enter("emberloaf");
        var glow = Cabinet._glow;
        var green = new Color(0, 1, 0);
        // The theme has no rainbow of its own for anticipation, so the glow is expected in the
        // theme's secondary colour for the reels.
        Cabinet.SetMachineVfx(new()
        {
            _type = ReelSpinVfxType.Rainbow,
            _rainbowType = RainbowType.ThemeAnticipation,
            _intensity = 1,
        });
        Assert.Equal(Machine._themeConfig!._vfxColorSecondaryReels, glow.Color);
        Cabinet.SetMachineVfx(new()
        {
            _type = ReelSpinVfxType.Rainbow,
            _rainbowType = RainbowType.ThemeSpin,
            _intensity = 1,
        });
        // This theme brings a rainbow for the machine only, and its symbols shine in the same.
        Assert.Same(glow.Rainbow, Cabinet.RainbowOf(RainbowType.ThemeSpin, forSymbols: true));
        Cabinet.SetMachineVfx(new()
        {
            _type = ReelSpinVfxType.Rainbow,
            _rainbowType = RainbowType.RainbowSideOnly,
            _intensity = 1,
        });
        // Triangles holds indexes into Points, so just the points that are really drawn are
        // checked. Math.Abs covers the left and the right side at once.
        Game.Wait();
        // The frame's sides begin 391 from its middle.
        Assert.All(glow.Triangles, point => Assert.True(Math.Abs(glow.Points[point].Position.X) > 380));

        // Intensity and colour are kept apart: the intensity of 0.5 ends up as the alpha of the
        // white points, while the fade changes the glow's colour alone. After 0.3 s the fade of
        // 0.2 s is over.
        Cabinet.SetMachineVfx(new() { _type = ReelSpinVfxType.SolidColor, _intensity = 0.5f });
        Cabinet.FadeGlow(green, time: 0.2f, from: Color.Clear, onComplete: null);
        Game.Wait(0.3);
        Assert.Equal(green, glow.Color);
        Assert.All(glow.Points, point => Assert.Equal(Color.White.WithAlpha(0.5f), point.Color));
    }

    [Fact]
    public void A_theme_may_bring_a_background_and_a_face_for_its_drums()
    {
        Enter("emberloaf");
        var setup = World.Root.GetBelow<CustomBrisbowUiSetup>()!;
        var wood = Assets.Load<Sprite>("emberloaf/reel-background")!;
        setup._background = Assets.Load<Sprite>("emberloaf/background");
        setup._materials = [new() { _texture = wood }];
        // The machine has already been loaded without these pictures, so the load step is run
        // again by hand to apply them. Setting the fields alone would change nothing on the
        // screen.
        ReelSpinManager.instance!.OnSlotMachineLoad(Machine._themeConfig!);

        Assert.All(Cabinet._bgImages,
            image => Assert.True(image.Node.ActiveInTree && image.Sprite == setup._background));
        // Each drum makes its own sprite, from the same place of the texture.
        Assert.All(World.Root.GetAllBelow<DrumSurface>(), drum => Assert.Equal(wood.Uv.Min, drum.Sprite!.Uv.Min));
        Game.AssertNoErrors();
    }

    private void Enter(string machine)
    {
        Game.StartAsRegular();
        Game.Enter(machine);
    }
}
