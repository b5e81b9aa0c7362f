/*
 * Switches on features that a theme can ask for and checks each in a running game: lines,
 * highlights, banners, start screens, expanding wilds, comets, free spin rules and spin sequences.
 * Most tests sit down at a machine, change its theme, banner, model or manager, and then spin or
 * call the view directly. Some change the theme's template instead, and must do so before the
 * theme is entered.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>What a theme may ask for and neither Halvenrun nor Ostrelay does.</summary>
public sealed class OptionalPartsTests : WinsTest
{
    private static PaylineVector Paylines => (PaylineVector)PaylineController.instance!;

    /// <summary>
    /// The config on the template, not that of the machine in play. Changes to it show only on a
    /// machine entered afterwards.
    /// </summary>
    private static SlotMachineThemeConfig Halvenrun =>
        Assets.Load<Template>("slot machine - halvenrun")!.Get<SlotMachineThemeConfig>()!;

    private static ReelSymbol[] Cells(int reel) => ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)!;

    [Fact]
    public void A_line_may_blink_instead_of_growing()
    {
        SitDown();
        Paylines._showImmediately = true;
        var win = new PaylineResult(Model)
        {
            _match = PaylineResultMatchType.InARow,
            _symbol = SymbolValue.Low7,
            _count = 3,
        };
        // One row for each reel, from left to right: the line goes down to row 2 in the middle and
        // up again.
        win.SetPositionsFromLine([0, 1, 2, 1, 0]);
        Paylines.ShowPaylineResults([win], loop: false, showAllWins: false, playFirstSound: false);
        // With the quarter steps below, the looks fall at 1/8, 3/8, 5/8 and 7/8 of the time, each
        // well inside a phase of the blinking. The last wait ends at 9/8, when nothing may be
        // left.
        Game.Wait(SlotMachine._paylineAnimTime / 8);
        // The line has a shadow, which is a second one.
        foreach (var lines in (int[])[2, 0, 2, 0])
        {
            var shown = Paylines.Node.GetAllBelow<PaylineStroke>();
            Assert.Equal(lines, shown.Count);
            // A growing line would be caught with an end short of 1. A blinking one is whole
            // whenever it is there.
            Assert.All(shown.SelectMany(stroke => stroke._lines), line => Assert.Equal((0, 1), (line.From, line.To)));
            Game.Wait(SlotMachine._paylineAnimTime / 4);
        }
        Assert.Equal(0, Paylines.Node.ChildCount);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_highlight_lies_on_its_cell_with_the_last_clip_of_the_theme_until_the_next_spin()
    {
        SitDown("ostrelay");
        // The highlight takes its clips from a machine's symbols while that is entered.
        Game.GoBack();
        var highlight = Template.Parse("highlight", """
            {
              "SymbolHighlight": { "_animSprite": "#copy" },
              "children": [{ "id": "copy", "Picture": {}, "Animator": {} }]
            }
            """)!.Spawn().Get<SymbolHighlight>()!;
        // Must be in the list before the theme is entered, or it would miss the clips of the
        // symbols.
        Paylines._symbolHighlights.Add(highlight);
        // Both symbols get a clip of the same name, each with its own sprite. The highlight is
        // expected to show the later one, whichever symbol it lies on.
        foreach (var symbol in Halvenrun._symbols[..2])
        {
            symbol._anim = new();
            symbol._anim.Clips["clip"] = new()
            {
                Loop = true,
                Tracks = [new() { Value = "sprite", Steps = [new(0, symbol._sprite!.Name)] }],
            };
        }
        Game.Enter("halvenrun");
        Paylines.HighlightSymbol(reelId: 3, symbolId: 2, symbolHighlightCounter: 0);
        Game.Wait(0.1);
        Assert.True(highlight.Node.ActiveInTree);
        Assert.Equal("halvenrun/low-9", highlight._animSprite!.Get<Picture>()!.Sprite!.Name);
        // Compares places on the screen, as the highlight is no child of the cell.
        Assert.Equal(PlayedGame.PlaceOf(Cells(3)[2].Node), PlayedGame.PlaceOf(highlight.Node));

        Spin(ForcedWinType.Win);
        Game.Wait(1);
        Assert.False(highlight.Node.ActiveInTree);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_generic_skin_frames_its_label_and_a_banner_without_tunes_plays_its_own_fanfare()
    {
        SitDown();
        Model._lastBetAmount = 100;
        Banner._customBigWinSkin!._generic = true;
        // Otherwise the machine's own tunes keep the banner silent.
        Banner.ShouldPlayBigWinSound = null;
        var fanfare = AudioPlayer.instance!._globalAudio!._rangedBigWinSounds[0]._clip._audioClip;
        // Other sources may be playing too, so the clip has to match as well.
        bool IsHeard() => AudioPlayer.instance!.Node.GetAllBelow<AudioSource>()
            .Exists(source => source.Clip == fanfare && source.IsPlaying);

        // The win is 12 times the last bet, and the fanfare looked for is the first of the ranged
        // ones.
        Banner.ShowBigWinBigWinCustom(new SpinResultSummary(1200));
        Game.Until(IsHeard, 2);
        Game.Wait(5);
        // Apart from the glow, the frame must be the only child. Assert.Single fails on none or
        // several and otherwise returns it.
        var frame = Assert.Single(Banner._customBigWin._t.Children.ToArray(),
            child => child != Banner._bigTextBigWinGlow);
        Assert.Equal(1, frame.ChildCount);
        Assert.Contains(frame.GetAllBelow<Label>(), label => label.Text == "1,200");

        Game.TapUntil(() => !Banner._isBlockingFlow);
        // The fanfare must not play on after the banner has been tapped away.
        Game.Until(() => !IsHeard(), 1);
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_one_fanfare_of_a_game_without_tiers_ends_in_a_chime()
    {
        SitDown();
        var sounds = AudioPlayer.instance!._globalAudio!;
        Banner.ShouldPlayBigWinSound = null;
        // The clip has to be taken out before the next line empties the list.
        sounds._bigWinSound = sounds._rangedBigWinSounds[0]._clip;
        sounds._rangedBigWinSounds = [];
        Banner.ShowCustomBanner(new("HELLO"), animationTime: 1);
        // The chime may come at the latest one second after the length of the fanfare has passed.
        Game.Until(() => AudioPlayer.instance.Node.GetAllBelow<AudioSource>()
            .Exists(source => source.Clip == sounds._coinAccentEnd._audioClip && source.IsPlaying),
            sounds._bigWinSound._audioClip!.Length + 1);
    }

    [Fact]
    public void A_generated_palette_gives_neighbouring_lines_colours_far_apart()
    {
        SitDown();
        var palette = Paylines._colorsPrefab!.Get<PaylineColors>()!;
        palette.GenerateColors();
        palette.SetAlpha();
        Machine._themeConfig!._useRainbowPaylinesColor = true;
        Machine._themeConfig._useCustomPaylinesColor = false;
        // Asks for the colours as the game does, through a result for each payline id from 0 to
        // 29, and not from the palette itself.
        Color[] colors = [.. Enumerable.Range(0, 30)
            .Select(line => Paylines.GetPaylineColor(new(new PaylineResult(Model) { _paylineId = line })))];
        // A colour with another alpha is filtered out and a repeated one is dropped, so either
        // fault makes the count less than 30.
        Assert.Equal(30, colors.Where(color => color.A == 0.65f).Distinct().Count());
        // Pairs each colour with the next, which gives 29 pairs, and adds up the differences of
        // the three channels. Red to green gives 1 + 1 + 0 = 2 and passes; red to yellow gives
        // only 1 and fails.
        var distances = colors.Zip(colors.Skip(1),
            (a, b) => Math.Abs(a.R - b.R) + Math.Abs(a.G - b.G) + Math.Abs(a.B - b.B));
        Assert.All(distances, apart => Assert.True(apart > 1));
    }

    [Fact]
    public void A_bonus_game_waits_behind_the_start_screen_of_its_theme()
    {
        Game.StartAsRegular();
        Game.Enter("dunescope");
        Machine._themeConfig!._bonusStartScreenPrefab = Assets.Load<Template>("demo/bonus-start");
        Game.Force(ForcedWinType.Bonus);
        Game.PressSpin();
        Game.Until(() => World.Root.GetBelow<MiniGameBase>() != null);
        var screen = World.Root.GetBelow<StaticFreeSpinStartScreen>()!;
        // The game already exists at this point, so the flag is what keeps it from starting behind
        // the screen.
        Assert.True(screen.Shown() && MiniGameBase._blockMinigame);

        // Nothing is tapped until the screen has gone by itself; the taps that follow play the
        // bonus game.
        Game.Until(() => !screen.Exists(), 3);
        Game.TapUntil(() => Game.IsMachineAtRest);
        Assert.True(Machine._bonusGameWinnings > 0);
        AssertBalanceShowsRecord();
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_wild_without_tall_art_spreads_copies_over_its_reel_until_the_next_spin()
    {
        Game.Start();
        var wild = Halvenrun._symbols.Single(symbol => symbol._value == SymbolValue.Hi_Wild);
        // Without this animation the wild has no tall picture, and its reel must be filled with
        // copies instead.
        wild._expandingSymbolAnimation = null;
        Game.Enter("halvenrun");
        // Makes the spreading certain in a normal spin, which would otherwise depend on chance.
        Model.GetCustomMechanics<ExpandingSymbols>()!._expandProbabilityNormal = 1;
        Game.Land(SymbolValue.Low7, SymbolValue.Hi_Wild, SymbolValue.Low7, SymbolValue.None, SymbolValue.None);
        Game.PressSpin();
        Game.Until(() => Machine._lastPaylineResults.Count > 0);
        Game.Wait(0.5);
        // A cell counts only if it has an animation in its holder, its value has become the wild,
        // and the copy lies exactly on it. A copy that is still on its way is not counted.
        int Copies() => Cells(1).Count(cell => cell.Node.Find("Anim Holder")!.GetBelow<SymbolAnimation>() is { } copy
            && cell._SymbolValue == SymbolValue.Hi_Wild
            && PlayedGame.PlaceOf(copy.Node) == PlayedGame.PlaceOf(cell.Node));
        Assert.Equal(3, Copies());
        // The still picture of each cell must be off, or it would show together with the copy.
        Assert.All(Cells(1), cell => Assert.False(cell.Node.FindDeep("static-animation")!.Active));

        Game.TapUntil(() => Game.IsMachineAtRest);
        Game.Deal();
        Game.PlaySpin();
        Assert.Equal(0, Copies());
        // Having no copies is not enough: the cells must show the new board again.
        BareReels.AssertShowsBoard(Model._symbolCollectionManagerModel, "the next spin");
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_skin_may_say_where_its_darkening_lies_and_the_next_has_it_as_before()
    {
        SitDown();
        var skin = Banner._customBigWinSkin!;
        var fader = Banner._customBigWin._fader;
        // Taken before the skin is changed, as the second round has to come back to exactly this.
        var plain = Place();
        skin._useCustomFader = true;
        skin._customFaderZPos = -40;
        skin._customFaderSortingLayer = "Popup";
        skin._customFaderOrderInLayer = 3;
        // Only the switch changes between the rounds while the custom values stay set. The second
        // round therefore shows that the first left nothing behind and that the values are ignored
        // when the switch is off.
        foreach (var isOwn in (bool[])[true, false])
        {
            skin._customFaderDoSetup = isOwn;
            Banner.ShowCustomBanner(new("HELLO"), animationTime: 1);
            Game.Wait(1);
            Assert.Equal(isOwn ? (-40, "Popup", 3) : plain, Place());
        }

        (float, string, int) Place() => (fader.Node.LocalPosition.Z, fader.SortingLayer, fader.Order);
    }

    [Fact]
    public void A_bonus_game_ends_on_a_total_with_its_own_words()
    {
        SitDown();
        Model._lastBetAmount = 100;
        // On a bet of 100 these are 0.5, 30 and 90 bets. The words must be the same for all three,
        // however big the win.
        foreach (var coins in (double[])[50, 3000, 9000])
        {
            // The banner takes a moment to come, and counts only then.
            Game.Wait(1.2 + Banner.ShowFreeSpinsSummary(new SpinResultSummary(coins), fromMinigame: true));
            var label = Banner._customBigWin.Placed!;
            Assert.Equal(("wins/bonus-game", $"{coins:N0}"), (label._words!.Sprite!.Name, label._creditText!.Text));
        }
    }

    [Fact]
    public void A_symbol_with_a_comet_bursts_where_it_lands()
    {
        SitDown();
        var theme = Machine._themeConfig!;
        theme._cometSymbol = SymbolValue.Hi_Scatter;
        // The tail does not play on its own, so one that plays must have been started by the
        // controller.
        theme._fxBonusSymbolPrefab = Template.Parse("comet", """
            {
              "CometController": { "_tails": ["#tail"], "_explosionPrefab": "coin-hit" },
              "children": [{ "id": "tail", "Particles": { "PlayOnStart": false } }]
            }
            """);
        Game.Deal(4);
        Game.PressSpin();
        // A cell without a comet gives null, which the comparison with true turns into a plain no.
        Game.Until(() => Cells(4).Any(cell => cell.Node.GetBelow<CometController>()?._tails[0].IsPlaying == true));
        Game.Until(() => Game.IsMachineAtRest);

        // Cells without a comet drop out as nulls, so exactly one may remain. It stays on the reel
        // after the burst, but its tail has stopped.
        var comet = Assert.Single(Cells(4).Select(cell => cell.Node.GetBelow<CometController>())
            .OfType<CometController>());
        Assert.False(comet._tails[0].IsPlaying);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Symbols_that_bring_free_spins_by_a_rule_of_their_own_rise_and_return()
    {
        SitDown();
        var rule = new Node("rule").Add<CustomSymbolFreeSpins>();
        rule._symbol = SymbolValue.Hi_Scatter;
        rule._numberPerReelRequired = 1;
        rule._freeSpinsPerSymbol = 2;
        // The theme's own mechanics are taken out first, so that the free spins below can come
        // only from this rule.
        Model.CustomMechanicsUnload();
        Model.CustomMechanicsLoad([rule]);
        rule.Node.Add<CustomSymbolFreeSpinsPulse>();
        Game.Deal(1, 3);
        Game.PressSpin();
        // Two scatters at 2 free spins each make 4. The model has them right after the press,
        // while the reels still turn.
        Assert.Equal(4, Model._numFreeSpins);
        var win = Assert.Single(Model._currentSpinResultSummary!._freeSpinsPaylines);
        // The win counts full reels only, and a single scatter fills none.
        Assert.Equal((SymbolValue.Hi_Scatter, 0), (win._symbol, win._count));

        Game.Until(() => !Machine._isSpinning);
        var scatter = Cells(3).Single(cell => cell._SymbolValue == SymbolValue.Hi_Scatter);
        // Both must hold at once: the scatter has grown and lies on the layer above the reels.
        Game.Until(() => scatter._symbolRoot!.LocalScale.X > 1.3f
            && scatter.Node.Layer == Layers.reelsOverlayLayerMask, 3);
        Game.Deal();
        Game.TapUntil(() => Machine._totalFreeSpins == 1);
        // Layer, depth and size must all be back once the first free spin is under way, or the
        // cell would stay raised on later boards.
        Assert.Equal((Layers.symbolsLayerMask, 0, 1),
            (scatter.Node.Layer, scatter._symbolRoot!.LocalPosition.Z, scatter._symbolRoot.LocalScale.X));
        // The rule complains where it asks for less than a full reel, and works all the same.
        Assert.All(Game.Errors, error => Assert.Contains("Payline symbol positions should be fixed.", error));
    }

    [Fact]
    public void Boards_that_are_looked_at_on_the_way_change_nothing_of_the_spin_that_was_paid()
    {
        SitDown("ostrelay");
        var wilds = Model.GetCustomMechanics<WildsMultiplier>()!;
        // When the first of these boards is made, the model still holds the wins that were paid.
        string? paid = null;
        var multiplied = 0;
        // Boards are also made for other phases, which are passed over. The ??= keeps the first
        // snapshot of a spin, since later boards on the way could already have spoiled the wins.
        Model._symbolCollectionManagerModel.OnAfterBoardGeneration += (_, phase) =>
        {
            if (phase == BoardGenerationPhase.MidOutcome)
                paid ??= Shown();
        };
        var manager = ReelSpinManager.instance!;
        var sequence = manager._reelSpinList!._normalSpinNoSuspense!;
        // These settings make the spin look at possible outcomes on its way. As the only global
        // test sequence, this one is then used for the spins below.
        sequence._reelSequences[0]!._spinBlocks[^1]._cancelSpinIfOutcomeHereIsBetter = true;
        sequence._conditions = [new() { _conditions = [new() { _cancelSpinBasedOnMidSpinOutcomes = true }] }];
        manager._globalTestSequences = [sequence];
        manager._reelSpinManagerMode = ReelSpinManager.ReelSpinManagerMode.UseGlobalTestSequences;

        for (var spin = 0; spin < 6; spin++)
        {
            paid = null;
            Game.Force(ForcedWinType.BigWin);
            Game.PressSpin();
            // If no board was looked at on the way, paid is still null and this fails, so the test
            // cannot pass without the case it is for.
            Assert.Equal(paid, Shown());
            multiplied += wilds._wilds.Count;
            Game.TapUntil(() => Game.IsMachineAtRest);
        }
        // At least one of the six spins must have had a multiplying wild, or the comparison would
        // say nothing about multipliers.
        Assert.NotEqual(0, multiplied);

        string Shown()
        {
            // Symbol, payout and positions of every win go into one text, followed by the place
            // and number of each wild, so that any change shows.
            var wins = Model._currentPaylineResults!
                .Select(win => $"{win._symbol} {win._payOut} {string.Concat(win._symbolPositions)}");
            var multipliers = wilds._wilds.Select(wild => $"{wild._row},{wild._col} x{wild._multiplier}");
            return string.Join(' ', wins.Concat(multipliers));
        }
    }

    [Fact]
    public void Conditions_are_converted_for_the_theme_that_asks_and_not_for_the_next()
    {
        SitDown();
        var manager = ReelSpinManager.instance!;
        var list = manager._reelSpinList!;
        // Asks for at least two bonus symbols on any reels.
        ReelSpinConditionBlock[] twoBonuses =
            [new() { _conditions = [new() { _values = [SymbolValue.Hi_Bonus], _anyReel = true, _min = 2 }] }];
        list._useBoth = true;
        list._suspenseOverrideReplace = SymbolValue.Hi_Bonus;
        list._suspenseOverrideFind = [SymbolValue.Hi_Scatter];
        list._scatterAnticipateConditions = twoBonuses;
        Game.Deal(0, 1);
        Game.PlaySpin();
        // No pair of bonuses was dealt. The condition is met because scatters are taken for
        // bonuses while both are in use.
        Assert.True(manager.AreConditionsMet(twoBonuses, sequence: null, reelId: -1));

        list._useBoth = false;
        // Loads the theme again with the conversion off. The board is the same, so only a
        // conversion left over from before could still meet the condition.
        manager.OnSlotMachineLoad(Machine._themeConfig!);
        Assert.False(manager.AreConditionsMet(twoBonuses, sequence: null, reelId: -1));
    }
}
