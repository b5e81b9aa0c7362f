/*
 * Tests reels that are drawn as drums or wheels: where wins appear, which cells are lit, how light
 * effects run and which pictures the cells take. Most tests mount such reels on halvenrun through
 * Enter, and two themes are entered as they come. Effects are mostly read from the tints of a
 * cell's layers: the sharp picture, the blurred one and the dark cover. Some tests play real
 * spins, while others hand data or effects straight to a reel and look at the result.
 */
using System.Numerics;
using Quillmarsh.Engine;
using static Quillmarsh.Game.ReelSpinVFXConfiguration;
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game.Tests;

public class RoundReelTests
{
    /// <summary>
    /// Looked up at each use, since it belongs to the machine that is open at that moment.
    /// </summary>
    private static ReelController[] Reels => ReelManagerView.instance!._reels;

    // The outer rows lean back by 30 degrees, whose cosine is 0.866. A wheel's cells keep their shape, a drum's
    // flatten.
    [Theory]
    [InlineData("drum", 1)]
    [InlineData("wheel", 0.866f)]
    public void A_win_plays_on_its_cells_in_their_size(string kindOfReels, float outerWidth)
    {
        using var game = Enter(kindOfReels);
        var pulses = new List<PaylineSymbolPositions>();
        // Subscribed before the spin, so that the first pulse is not missed.
        game.Machine.OnPaylineAnimate += (line, _, _) => pulses.Add(line);
        game.Deal(0, 1, 2);
        game.PressSpin();
        game.Until(() => pulses.Count > 0);
        game.Wait(0.1);

        var top = Reels[0]._symbolsVisible[0];
        var middle = Reels[0]._symbolsVisible[1];
        // Half of the 290 from the axle to a cell, since the sine of 30 degrees is 0.5.
        Assert.Equal(145, top.GetPosition(true).Y - middle.GetPosition(true).Y, 0.5f);
        // A drum's outer cell is 1 wide and 0.866 high, while a wheel's is 0.866 both ways and so
        // keeps its shape.
        Assert.True(Vector2.Distance(new Vector2(outerWidth, 0.866f), top.WinScale) < 0.01f);
        var cameras = game.Machine.Node.GetAllBelow<Camera>().ToList();
        // The wins do not play in the cells but under a root of their own, so they have to be
        // matched to the cells by size and place.
        var wins = OffScreenCameras.instance!._animationsRoot!.GetAllBelow<SymbolAnimation>().ToList();
        var scatters = pulses.First(line => line._paylineResult!._symbol == Hi_Scatter);
        for (var i = 0; i < 3; i++)
        {
            var cell = scatters.GetSymbolForIdx(i)!;
            // The reels and the lines are seen by different cameras, so their world positions
            // cannot be compared. Both are turned into places on the screen, which must agree to
            // within 1.
            var onScreen = OnScreen(Reels3dCamera.instance!._main!, cell.GetPosition(true));
            var ofLine = OnScreen(CameraLocator.instance!._reelsOverlay!, scatters._positions[i]);
            Assert.True(Vector2.Distance(onScreen, ofLine) < 1);
            // It is enough that one of the machine's cameras shows a win of the right size at the
            // cell's place.
            Assert.Contains(wins, win => Vector2.Distance(win.Node.WorldScale.AsVector2(), cell.WinScale) < 0.01f
                && cameras.Exists(camera => Vector2.Distance(OnScreen(camera, win.Node.Position), onScreen) < 1));
        }

        game.AssertNoErrors();

        static Vector2 OnScreen(Camera camera, Vector3 place) => camera.WorldToScreen(place).AsVector2();
    }

    [Theory]
    [InlineData("emberloaf")]
    [InlineData("luckylantern")]
    public void In_suspense_the_drums_that_stand_light_only_what_could_bring_the_feature(string id)
    {
        using var game = new PlayedGame();
        game.Start();
        game.Enter(id);
        // Scatters on the first two reels leave the feature open, which brings the suspense on the
        // others.
        game.Deal(0, 1);
        game.PressSpin();
        // Evaluated afresh at each use, so the waits and checks below see the cells as they are at
        // that time.
        IEnumerable<ReelSymbol3D> Window(int reels) =>
            Reels[..reels].SelectMany(reel => reel._symbolsVisible).Cast<ReelSymbol3D>();
        game.Until(() => Reels[1].HasReported);
        // The cells go dark only some time after the second drum has stopped. Checking sooner
        // would find them all still lit.
        game.Until(() => Window(2).Any(cell => !cell._isOn));
        Assert.All(Window(2), cell =>
            Assert.Equal(Symbol.IsSpecialSymbol(cell._SymbolValue, checkSubstitutions: true), cell._isOn));

        // Hurries the spin to its end, after which no cell may stay dark.
        game.Type(Key.Space);
        game.Until(() => game.IsMachineAtRest);
        Assert.All(Window(5), cell => Assert.True(cell._isOn));
        game.AssertNoErrors();
    }

    [Fact]
    public void A_drum_blurs_while_it_races_blinks_its_wins_and_is_lit_again_by_the_next_spin()
    {
        using var game = Enter("drum");
        IEnumerable<ReelSymbol3D> Cells() => Reels.SelectMany(reel => reel._symbolsVisible).Cast<ReelSymbol3D>();
        game.Land(Low7, Low7, Low7, None, None);
        game.PressSpin();
        game.Wait(0.5);
        // While the drum races, the sharp picture is fully transparent and the blurred one fully
        // visible.
        Assert.All(Cells(), cell => Assert.Equal((0f, 1f), (cell._symbol!.Tint.A, cell._blurred!.Tint.A)));

        game.Until(() => !game.Machine._isSpinning);
        var winner = (ReelSymbol3D)Reels[0]._symbolsVisible[1];
        // Waits for the winner to go dark and light up again, which shows that it blinks. The
        // short wait after that lets its cover clear before the tints are read.
        game.Until(() => !winner._isOn);
        game.Until(() => winner._isOn);
        game.Wait(0.1);
        Assert.All(Cells(), cell => Assert.Equal((1f, 0f), (cell._symbol!.Tint.A, cell._blurred!.Tint.A)));
        Assert.Equal(0, winner._dark!.Tint.A);
        // Some cell has to be fully covered, or a winner without a cover would prove nothing.
        Assert.Contains(Cells(), cell => cell._dark!.Tint.A == 1);

        // The next spin is started while the winner is dark, the moment at which a cover could be
        // left behind.
        game.TapUntil(() => game.IsMachineAtRest && !winner._isOn);
        game.PressSpin();
        game.Wait(0.5);
        Assert.All(Cells(), cell => Assert.Equal(0, cell._dark!.Tint.A));
        game.AssertNoErrors();
    }

    [Fact]
    public void The_last_effect_of_a_list_colours_a_drum_and_lights_the_symbols_that_it_names()
    {
        using var game = Enter("drum");
        var drum = (ReelController3D)Reels[0];
        // Both entries are for the reel, and the tint below shows that the second one wins over
        // the rainbow.
        drum.SetReelVFX(
        [
            new() { _type = ReelSpinVfxType.Rainbow, _reelEffect = true },
            new()
            {
                _type = ReelSpinVfxType.SolidColor,
                _color = new(0.25f, 0, 0.5f),
                _reelEffect = true,
                _symbolEffect = true,
                _midsOn = true,
                _anticipationOn = true,
            },
        ]);

        Assert.Equal(new Color(0.25f, 0, 0.5f), drum._tbGlow[0].Tint);
        // Bulbs shine brighter than their glow by 0.5 in each colour that it has.
        Assert.Equal(new Color(0.75f, 0, 1), drum._tbBulbs[0].Tint);
        Assert.True(drum._anticipationEffect!.Active);
        // Only the middle symbols were switched on, so the others must be off. The comparison
        // relies on Mid1 to Mid7 being neighbours in the enum.
        Assert.All(drum._symbols.Cast<ReelSymbol3D>(),
            cell => Assert.Equal(cell._SymbolValue is >= Mid1 and <= Mid7, cell._isOn));

        drum.TurnOff();
        game.Wait(0.1);
        Assert.Equal((Color.Clear, false), (drum._tbGlow[0].Tint, drum._anticipationEffect.Active));
    }

    [Fact]
    public void A_tall_symbol_on_a_drum_is_drawn_and_played_by_its_middle_piece()
    {
        using var game = Enter("drum");
        var otter = game.Machine._themeConfig!._symbols.Single(symbol => symbol._value == Mid7);
        var cells = Reels[0]._symbolsVisible.Cast<ReelSymbol3D>().ToArray();
        // From top to bottom the rows get the pieces 2, 1 and 0 of a symbol three cells high, so
        // the middle row holds piece 1.
        for (var row = 0; row < 3; row++)
            cells[row].SetSpriteData(new SymbolSpriteData(otter, skipSetup: false)
            {
                _tallSymbolPosition = 2 - row,
                _tallSymbolHeight = 3,
            }, null);
        // The outer pieces carry no picture, as the middle one draws the whole symbol.
        Assert.Equal([null, otter._sprite, null], cells.Select(cell => cell._symbol!.Sprite));

        foreach (var piece in (ReelSymbol3D[])[cells[0], cells[2]])
        {
            // Shows the middle picture again, or the second pass would succeed on what the first
            // had hidden.
            cells[1].ShowSymbol();
            piece.PlaySymbolAnim(null, null);
            // Whichever outer piece is told to play, it is the middle cell that hides its picture
            // for the animation.
            Assert.Equal([true, false, true], cells.Select(cell => cell._symbolRoot!.Active));
        }
    }

    [Fact]
    public void A_drum_takes_the_pictures_that_a_provider_has_and_the_others_from_the_template()
    {
        using var game = Enter("drum");
        var cell = (ReelSymbol3D)Reels[0]._symbolsVisible[1];
        var skins = new Node("skins").Add<SymbolAnimationSkinOverrides>();
        // The second skin tests that a cell which already has a picture takes the new one.
        foreach (var (skin, sprite) in ((string, string)[])[("night", "dunescope/wild-x3"), ("day", "dunescope/wild")])
        {
            // Set before the cell gets its data, which is when the pictures are picked.
            skins.SetSkin(Mid1, skin);
            cell.SetSpriteData(new SymbolSpriteData(Mid1)
            {
                _symbolStaticPrefab = Assets.Load<Template>("demo/skinned-symbol"),
            }, null);
            // The skin supplies the picture and its highlight. It has no blurred one, so that
            // stays the template's under both skins.
            Assert.Equal((sprite, sprite, "dunescope/wild.blurred"),
                (cell._symbol!.Sprite!.Name, cell._highlight!.Sprite!.Name, cell._blurred!.Sprite!.Name));
        }
        game.AssertNoErrors();
    }

    [Fact]
    public void Rainbows_run_round_a_drum_and_blinks_dim_its_bulbs_and_its_symbols()
    {
        using var game = Enter("drum");
        var drum = (ReelController3D)Reels[0];
        var cell = (ReelSymbol3D)Reels[0]._symbolsVisible[1];
        drum._rainbow = [new(1, 0, 0), new(0, 0, 1)];
        drum.SetReelVFX([new() { _type = ReelSpinVfxType.Rainbow, _reelEffect = true, _rainbowSpeed = 1 }]);
        var colors = Watch(() => drum._tbGlow[0].Tint);
        // Between red and blue the two shares add up to one, as in 0.3 and 0.7.
        Assert.All(colors, color => Assert.Equal(1, color.R + color.B, 0.01f));
        Assert.True(colors.Exists(color => color.R > 0.9f) && colors.Exists(color => color.B > 0.9f));

        // Falls from 1 at the start to 0 at the end, level at both. The bulbs follow the curve,
        // and the cover over the symbols takes what is left to 1.
        var fade = new Curve { Keys = [new(0, 1, 0, 0), new(1, 0, 0, 0)] };
        // A blink waits for the seconds of the rainbow's start, and lasts for those of its speed.
        var blink = new ReelSpinVFXConfiguration
        {
            _type = ReelSpinVfxType.Blinking,
            _reelEffect = true,
            _symbolEffect = true,
            _curve = fade,
            _rainbowStart = 1,
            _rainbowSpeed = 0.5f,
            _loopType = LoopType.Yoyo,
        };
        drum.SetReelVFX([blink]);
        Assert.All(Watch(() => (drum._tbBulbs[0].Tint.A, cell._dark!.Tint.A)),
            waiting => Assert.Equal((1f, 0f), waiting));
        // This watch runs from just under 1 second to just under 2. The light fades until 1.5 and
        // then returns, so it nearly vanishes on the way and is almost full in the last frame.
        var blinks = Watch(() => (Bulb: drum._tbBulbs[0].Tint.A, Dark: cell._dark!.Tint.A));
        Assert.All(blinks, light => Assert.Equal(1, light.Bulb + light.Dark, 0.01f));
        Assert.True(blinks.Min(light => light.Bulb) < 0.1f && blinks[^1].Bulb > 0.8f);

        var steady = new ReelSpinVFXConfiguration
        {
            _type = ReelSpinVfxType.SolidColor,
            _symbolEffect = true,
            _turnOnLandedSymbolsOnBlockStart = true,
        };
        // Gives the blink to this cell's symbol alone, while the other symbols keep the steady
        // light.
        steady._symbolOverrides = [new() { _value = cell._SymbolValue, _overrideVfx = blink }];
        drum.SetReelVFX([steady]);
        // Only the cells in the window are switched on at the start, and those waiting out of
        // sight stay off.
        Assert.All(drum._symbols.Cast<ReelSymbol3D>(),
            other => Assert.Equal(drum._symbolsVisible.Contains(other), other._isOn));
        // The wait of 1 second and the fade of 0.5 end here, so the blinking symbol is at its
        // darkest.
        game.Wait(1.5);
        Assert.All(drum._symbolsVisible.Cast<ReelSymbol3D>(),
            other => Assert.Equal(other._SymbolValue == cell._SymbolValue, other._dark!.Tint.A > 0.5f));

        // Just under a second: a blink waits through the first such watch, and goes dark and comes back in the second.
        List<T> Watch<T>(Func<T> light) => [.. Enumerable.Range(0, 29).Select(_ =>
        {
            // Lets a frame pass before each reading, so the effect has moved on since it was set
            // or last read.
            game.Wait();
            return light();
        })];
    }

    [Fact]
    public void Stacked_short_symbols_show_a_piece_each_off_their_cells_while_lines_keep_to_the_cells()
    {
        using var game = Enter("drum");
        var symbols = game.Machine._themeConfig!._symbols;
        var pieces = Array.ConvertAll([Mid1, Mid2, Mid3], value => symbols.Single(symbol => symbol._value == value));
        var cells = Reels[0]._symbolsVisible.Cast<ReelSymbol3D>().ToArray();
        // Kept from before the stack is set, to show later that the cells themselves have not
        // moved.
        var places = Array.ConvertAll(cells, cell => cell.GetPosition(true).Y);
        // The three cells all get the data of the first symbol, and the piece each one shows
        // follows from its position in the stack.
        for (var row = 0; row < 3; row++)
            cells[row].SetSpriteData(new SymbolSpriteData(pieces[0], skipSetup: false)
            {
                _stackableShortSymbol = true,
                _stackPositionOffset = 4,
                _tallSymbolPosition = 2 - row,
                _tallSymbolHeight = 3,
                _dynamicHeightTallSymbols = Array.ConvertAll(pieces, piece => piece._symbolStatic!),
            }, null);
        // Lays the cells out again, with their new symbols.
        Reels[0].ReelPosition = 0;

        // Position 0 is in the bottom row and takes the first piece, so from top to bottom the
        // pictures come in reverse: Mid3, Mid2, Mid1.
        Assert.Equal(pieces.Reverse().Select(piece => piece._sprite), cells.Select(cell => cell._symbol!.Sprite));
        // `true` asks for the cell's own place, and false for that of its picture, which 4 degrees put about 20 lower.
        for (var row = 0; row < 3; row++)
        {
            Assert.Equal(places[row], cells[row].GetPosition(true).Y, 0.1f);
            Assert.InRange(places[row] - cells[row].GetPosition(false).Y, 10, 30);
        }
        game.AssertNoErrors();
    }

    [Fact]
    public void A_background_that_is_handed_to_the_reels_covers_every_drum()
    {
        using var game = Enter("drum");
        var texture = game.Machine._themeConfig!._symbols[0]._sprite!.Texture;
        ReelManagerView.instance!.SetReelBackground(texture, new(0.5f, 0.25f), new(0.1f, 0.2f));
        // The background has to be in place still when a spin is over.
        game.PlaySpin();
        // The size is handed over first and the offset second, while a Rect starts with the
        // offset.
        var part = new Rect(0.1f, 0.2f, 0.5f, 0.25f);
        Assert.All(Reels.Cast<ReelController3D>(),
            drum => Assert.Equal((texture, part), (drum._drum!.Sprite!.Texture, drum._drum.Sprite.Uv)));
    }

    /// <summary>
    /// The reels are mounted after the game has started and before the machine is entered, so that
    /// it opens with them. The caller owns the game and disposes of it.
    /// </summary>
    private static PlayedGame Enter(string kindOfReels)
    {
        var game = new PlayedGame();
        game.Start();
        BareReels.Mount("halvenrun", kindOfReels);
        game.Enter("halvenrun");
        return game;
    }
}
