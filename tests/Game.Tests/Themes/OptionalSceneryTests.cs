/*
 * Checks scenery that is spawned from short JSON templates or loaded by name: backgrounds that
 * change for free spins, a darkening that fades, a slider, a row of emblems and a written label.
 * The pieces follow the machine's spins or are driven directly, and the tests read names, colours
 * and places at set times.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Scenery that a theme may choose; the tests put it into the scene themselves.</summary>
public sealed class OptionalSceneryTests : ThemeTest
{
    [Fact]
    public void A_compound_background_and_a_darkening_follow_the_free_spins()
    {
        Game.Enter("halvenrun");
        // The picture starts fully transparent, so any alpha found later comes from the effect.
        InScene<CustomFreeSpinsAnimation>()[0]._animationPrefab = Template.Parse("dusk", """
            {
              "id": "dusk", "FreeSpinEffect": { "_darkenBackgroundSprite": "#dusk" },
              "Picture": { "Color": "#00000000" }
            }
            """);
        Dress("""
            { "CustomBackgrounds": { "_useCompoundBackground": true, "_bgSimple": [{}],
              "_bgCompound": [{ "_spriteU": "halvenrun/wild" }, { "_position": [5, 6] }],
              "_bgCompoundFreeSpins": [{ "_spriteU": "halvenrun/scatter" }] } }
            """);
        Assert.Equal("bg: p0 p1", Background());

        Spin(Scatter, Scatter, Scatter, Any, Any);
        // With two spins left, the one played next is not the last, and the scene is still in its
        // free spin state when it is read.
        Model.SetFreeSpins(2);
        Spin(Any, Any, Any, Any, Any);
        var shade = Assert.Single(InScene<FreeSpinEffect>())._darkenBackgroundSprite!;
        Assert.Equal(("fs_bg: p0", 0.6f), (Background(), shade.Color.A));

        // Catches the shade on its way down from 0.6, which shows that it fades and does not
        // simply vanish.
        Game.TapUntil(() => shade.Color.A is > 0 and < 0.5f);
        Game.TapUntil(() => Game.IsMachineAtRest && !shade.Exists());
        Assert.Equal("bg: p0 p1", Background());
        Game.AssertNoErrors();

        // The "or" belongs to the name pattern, so Active is required of both names. If both
        // backgrounds were active, the text would name both and match neither expectation.
        string Background() => string.Join(' ', Machine.Node.Children.ToArray()
            .Where(node => node.Active && node.Name is "bg" or "fs_bg").Select(node => $"{node.Name}: {Parts(node)}"));

        static string Parts(Node node) => string.Join(' ', node.Children.ToArray().Select(part => part.Name));
    }

    [Fact]
    public void The_slider_tells_of_a_bonus_game_and_goes_with_it()
    {
        Game.Enter("dunescope");
        var slider = Assets.Load<Template>("free-spins-slider")!.Spawn(Machine.Node).Get<SliderFreeSpins>()!;
        Game.Force(ForcedWinType.Bonus);
        Game.PressSpin();
        // Waits for both, since the slider's text is read while the bonus game is still to be
        // played.
        Game.Until(() => !Machine._isSpinning && slider.Node.Active);
        Assert.Equal("You won a bonus game!", slider._text!.text);

        Game.TapUntil(() => Game.IsMachineAtRest);
        Game.Wait(0.5);
        Assert.False(slider.Node.Active);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Emblems_show_themselves_one_by_one_and_have_a_small_layout()
    {
        var emblems = Dress("""
            { "TripleJackpotSymbolEffect": { "_testEffect": true, "_jackpotSymbols": ["#a", "#b", "#c"] },
              "children": [{ "id": "a", "Picture": {} }, { "id": "b", "Picture": {} }, { "id": "c", "Picture": {} }] }
            """).Get<TripleJackpotSymbolEffect>()!;
        // Puts the looks halfway between the steps: none lit at 0.5 seconds, one at 1.5, two at
        // 2.5 and three at 3.5.
        Game.Wait(0.5);
        for (var lit = 0; lit <= 3; lit++)
        {
            Assert.Equal(lit, emblems._jackpotSymbols.Count(emblem => emblem.Color == Color.White));
            Game.Wait(1);
        }

        // The band of light has crossed the last emblem, and rests.
        Game.Wait(1);
        var band = emblems._jackpotSymbols[2].Material!.Values;
        Game.Wait(0.3);
        Assert.Equal(band, emblems._jackpotSymbols[2].Material!.Values);

        emblems.SetTabletMode();
        // In the small layout the emblems stand 90 apart, at about a third of their full size.
        Assert.Equal([(0, 0.35f), (90, 0.35f), (180, 0.35f)],
            emblems._jackpotSymbols.Select(emblem => (emblem.Node.LocalPosition.X, emblem.Node.LocalScale.X)));
    }

    [Fact]
    public void A_written_label_tells_of_free_spins_rises_and_goes()
    {
        Game.Enter("halvenrun");
        var view = Dress("""{ "WildsMultiplierView": {} }""").Get<WildsMultiplierView>()!;
        view._animationPrefab = Template.Parse("label", """
            { "id": "it", "WildsMultiplierAnimation": { "text": "#it" },
              "Label": {}, "TextBoxProxy": { "_texts": ["#it"] } }
            """);

        view.PlayFreeSpinsAnimation(7);
        var label = Assert.Single(InScene<WildsMultiplierAnimation>());
        // Read right after the label appears, as the starting height for the check that it rises.
        var start = label.Node.Position.Y;
        Game.Wait(2);
        Assert.Equal(("You won 7 free spins", new Vector3(0.5f), true),
            (label.text!.text, label.Node.LocalScale, label.Node.Position.Y > start));
        Game.Until(() => !label.Exists(), 1);
    }

    /// <summary>
    /// Spawns without a parent and returns the root node, from which callers get their component.
    /// </summary>
    private static Node Dress(string json) => Template.Parse("dress", json)!.Spawn();
}
