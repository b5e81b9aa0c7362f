using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class SymbolWinTests : GameTest
{
    private const float Pulse = 1.2f;

    public SymbolWinTests() => SlotMachine._paylineAnimTime = Pulse;

    // The still art takes over at once when a pulse ends, so a part that is elsewhere then would jump.
    [Theory]
    [InlineData("halvenrun")]
    [InlineData("ostrelay")]
    public void Every_picture_symbol_moves_its_parts_and_has_them_back_when_the_pulse_ends(string theme)
    {
        var symbols = Assets.Load<Template>($"{theme}/theme")!.Spawn().GetAllBelow<Symbol>()
            .Where(symbol => !Symbol.IsLowSymbol(symbol._value)).ToList();
        var animations = symbols.Select(symbol => symbol._symbolAnimation!)
            .Concat(symbols.Select(symbol => symbol._expandingSymbolAnimation).OfType<Template>());
        foreach (var template in animations)
        {
            var win = template.Spawn().Get<SymbolAnimation>()!;
            Step();
            win.Play(null);
            Step(Pulse * 0.3);
            Assert.True(Strayed(win) > 6, $"{template.Name} hardly moves");

            Step(Pulse * 0.7 - 1 / 30.0);
            Assert.True(Strayed(win) < 4, $"{template.Name} would jump by {Strayed(win)}");
        }
        Assert.Empty(Assets.Errors);
        // An animator logs a clip that is missing, and one that moves a node that is not there.
        Assert.DoesNotContain(Log, line => line.Contains("clip"));
    }

    [Fact]
    public void A_letter_swells_and_shines_and_a_second_win_does_not_leave_it_swollen()
    {
        var win = Assets.Load<Template>("halvenrun/symbols/low-a")!.Spawn().Get<SymbolAnimation>()!;
        var art = win._staticAnimationSR!;

        win.Play(null);
        Step(Pulse * 0.35);
        Assert.InRange(art.Node.LocalScale.X, 1.1, 1.2);
        // The place of the band of light, which runs over the picture from 0 to 1.
        Assert.InRange(art.Material!.Values.X, 0.1, 0.9);

        win.Rewind();
        win.Play(null);
        Step(Pulse + 0.1);
        Assert.Equal(1, art.Node.LocalScale.X, 0.001);
    }

    // How far the furthest part is from its place in the still art. Parts that have shrunk away don't count.
    private static float Strayed(SymbolAnimation win)
    {
        var art = win._animatedObject!;
        return art.GetAllBelow<Picture>()
            .Where(part => part.Node.Parent!.Get<Cutout>()?.Part == part.Sprite && part.WorldBounds.Height > 10)
            .Max(part => Vector3.Distance(
                Corner(part.Node.WorldMatrix, part.Sprite!), Corner(art.WorldMatrix, part.Sprite!)));
    }

    private static Vector3 Corner(Matrix4x4 space, Sprite sprite) =>
        Vector3.Transform(new Vector3(sprite.Content.Max - sprite.Size / 2, 0), space) with { Z = 0 };
}
