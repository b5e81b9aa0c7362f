using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>A new player who chooses a machine and is dealt boards on it.</summary>
public abstract class ThemeTest : PlayedTest
{
    protected const SymbolValue Wild = SymbolValue.Hi_Wild, Scatter = SymbolValue.Hi_Scatter, Any = SymbolValue.None;

    protected ThemeTest() => Game.Start();

    protected static List<T> InScene<T>() where T : class => World.Root.GetAllBelow<T>();

    protected static ReelSymbol Cell(int reel, int row) =>
        ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)![row];

    protected static IEnumerable<string> Playing =>
        InScene<AudioSource>().Where(source => source.IsPlaying).Select(source => source.Clip!.Name);

    /// <summary>Spins, unless a free spin comes by itself, and waits until the symbols stand.</summary>
    protected void Spin(params SymbolValue[] secondRow)
    {
        var stopped = false;
        Machine.OnReelsStopped += () => stopped = true;
        Game.Land(secondRow);
        if (!Machine.IsFreeSpinning)
            Game.PressSpin();
        Game.Until(() => stopped);
    }
}
