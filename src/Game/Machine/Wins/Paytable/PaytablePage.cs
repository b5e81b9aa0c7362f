namespace Quillmarsh.Game;

/// <summary>The pages that a paytable can have.</summary>
public static class PaytablePage
{
    /// <summary>What a page explains, and how.</summary>
    public enum Layout
    {
        None = 0,
        Symbols = 1,
        TallSymbols = 2,
        TallSymbolAndSymbols = 3,
        SymbolWithDescription = 4,
        TallSymbolWithDescription = 5,
        ExpandingSymbol = 6,
        Paylines = 7,
        Paylines1024 = 8,
        TallSymbolsFull = 9,
        CustomPage = 10,
        Tournament = 11,
        ProgressiveTournament = 12,
        MULTI = 13,
    }
}
