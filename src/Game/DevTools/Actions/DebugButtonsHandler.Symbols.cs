using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugButtonsHandler
{
    /// <summary>The next spin wins with that symbol.</summary>
    public void WinWithSymbol(SymbolValue sym) =>
        ForceWin(new() { _toWin = ForcedWinType.WinWithSymbol, _argSymbolValue = sym });

    /// <summary>The next spin wins with that symbol as a scatter.</summary>
    public void ScatterWinWithSymbol(SymbolValue sym) =>
        ForceWin(new() { _toWin = ForcedWinType.ScatterWinWithSymbol, _argSymbolValue = sym });

    /// <summary>Asks for a win with that many wilds. No search knows that wish, so the spin stays as it is.</summary>
    public void WinWithWildsCount(int count) =>
        ForceWin(new() { _toWin = ForcedWinType.WinWithWildsCount, _argInt = count });

    /// <summary>The next spin covers a reel with that symbol; below 1 it is reel 1, the second.</summary>
    public void AllReelIs(int reelId, SymbolValue symbol) =>
        ForceWin(new() { _toWin = ForcedWinType.AllSymbolsOnReelAre, _argSymbolValue = symbol, _argInt = reelId });

    [Bindable] public void WinWithLow1() => WinWithSymbol(SymbolValue.Low1);
    [Bindable] public void WinWithLow2() => WinWithSymbol(SymbolValue.Low2);
    [Bindable] public void WinWithLow3() => WinWithSymbol(SymbolValue.Low3);
    [Bindable] public void WinWithLow4() => WinWithSymbol(SymbolValue.Low4);
    [Bindable] public void WinWithLow5() => WinWithSymbol(SymbolValue.Low5);
    [Bindable] public void WinWithLow6() => WinWithSymbol(SymbolValue.Low6);
    [Bindable] public void WinWithLow7() => WinWithSymbol(SymbolValue.Low7);
    [Bindable] public void WinWithMid1() => WinWithSymbol(SymbolValue.Mid1);
    [Bindable] public void WinWithMid2() => WinWithSymbol(SymbolValue.Mid2);
    [Bindable] public void WinWithMid3() => WinWithSymbol(SymbolValue.Mid3);
    [Bindable] public void WinWithMid4() => WinWithSymbol(SymbolValue.Mid4);
    [Bindable] public void WinWithMid5() => WinWithSymbol(SymbolValue.Mid5);
    [Bindable] public void WinWithMid6() => WinWithSymbol(SymbolValue.Mid6);
    [Bindable] public void WinWithMid7() => WinWithSymbol(SymbolValue.Mid7);

    /// <summary>Wins with Mid3 on every machine, whether that is a king there or not.</summary>
    [Bindable] public void KeepWinWithKing() => WinWithSymbol(SymbolValue.Mid3);

    /// <summary>Wins with Mid2 on every machine, whether that is a queen there or not.</summary>
    [Bindable] public void KeepWinWithQueen() => WinWithSymbol(SymbolValue.Mid2);

    [Bindable] public void ScatterWinWithLow1() => ScatterWinWithSymbol(SymbolValue.Low1);
    [Bindable] public void ScatterWinWithLow2() => ScatterWinWithSymbol(SymbolValue.Low2);
    [Bindable] public void ScatterWinWithLow3() => ScatterWinWithSymbol(SymbolValue.Low3);
    [Bindable] public void ScatterWinWithLow4() => ScatterWinWithSymbol(SymbolValue.Low4);
    [Bindable] public void ScatterWinWithLow5() => ScatterWinWithSymbol(SymbolValue.Low5);
    [Bindable] public void ScatterWinWithLow6() => ScatterWinWithSymbol(SymbolValue.Low6);
    [Bindable] public void ScatterWinWithLow7() => ScatterWinWithSymbol(SymbolValue.Low7);
    [Bindable] public void ScatterWinWithMid1() => ScatterWinWithSymbol(SymbolValue.Mid1);
    [Bindable] public void ScatterWinWithMid2() => ScatterWinWithSymbol(SymbolValue.Mid2);
    [Bindable] public void ScatterWinWithMid3() => ScatterWinWithSymbol(SymbolValue.Mid3);
    [Bindable] public void ScatterWinWithMid4() => ScatterWinWithSymbol(SymbolValue.Mid4);
    [Bindable] public void ScatterWinWithMid5() => ScatterWinWithSymbol(SymbolValue.Mid5);
    [Bindable] public void ScatterWinWithMid6() => ScatterWinWithSymbol(SymbolValue.Mid6);
    [Bindable] public void ScatterWinWithMid7() => ScatterWinWithSymbol(SymbolValue.Mid7);

    [Bindable] public void WinWithWildsCount1() => WinWithWildsCount(1);
    [Bindable] public void WinWithWildsCount2() => WinWithWildsCount(2);
    [Bindable] public void WinWithWildsCount3() => WinWithWildsCount(3);
    [Bindable] public void AllMidReelWild() => AllReelIs(2, SymbolValue.Hi_Wild);
    [Bindable] public void AllReelWithMid7() => AllReelIs(-1, SymbolValue.Mid7);

    /// <summary>Asks for a bonus symbol on the middle reel. No search knows that wish either.</summary>
    [Bindable]
    public void ForceBonusSymbolOn3rdReel() =>
        ForceWin(new() { _toWin = ForcedWinType.BonusSymbolOnMidReel });
}
