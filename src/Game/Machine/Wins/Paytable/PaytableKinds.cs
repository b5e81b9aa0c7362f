namespace Quillmarsh.Game;

/// <summary>A machine's symbols, sorted by the kind of page that they belong on.</summary>
internal sealed class PaytableKinds
{
    public readonly List<Symbol> Expanding = [];
    public readonly List<Symbol> WholeScreen = [];
    public readonly List<Symbol> Tall = [];
    public readonly List<Symbol> Special = [];
    public readonly List<Symbol> Mid = [];
    public readonly List<Symbol> Low = [];

    /// <summary>Wild, bonus and scatter, where the theme has no card for them.</summary>
    public readonly List<Symbol> Described = [];
    public readonly MultiSymbolPaytablePageConfig[] MultiPages;

    public PaytableKinds(SlotMachineModel model)
    {
        var theme = model._themeConfig!;
        MultiPages = theme._useMultiSymbolsPageWithDescLayout ? theme._multiSymbolPages : [];
        var onGroupPages = model._spinResolver._payoutTable.GetGroupPayouts()
            .SelectMany(entry => entry._source._symbols).ToHashSet();
        var onCards = theme._paytablePages.SelectMany(page => page._cards).Select(card => card._symbol).ToHashSet();
        foreach (var symbol in theme._symbols)
        {
            var value = symbol._value;
            var hints = symbol._paytableHints;
            if (hints._hidden || value == SymbolValue.None)
                continue;
            var onCard = onCards.Contains(value);
            var pays = PaytablePay.Of(symbol, model).Count > 0;
            var described = !onCard && !hints._isExpandingSymbol
                && value is SymbolValue.Hi_Wild or SymbolValue.Hi_Bonus or SymbolValue.Hi_Scatter;
            if (described)
                Described.Add(symbol);
            var onMultiPage = Array.Exists(MultiPages, page => page._symbolsForMultiSymbolPage.Contains(value));
            if (!onMultiPage && onGroupPages.Contains(value))
                continue;
            var expands = hints._isExpandingSymbol && !onCard;
            if (expands)
                Expanding.Add(symbol);
            var isOnCardOnly = onCard && !pays;
            var hasOnlyItsOwnPage = expands && !hints._duplicateInAllList;
            if (!onMultiPage && !isOnCardOnly && !hasOnlyItsOwnPage)
                Sort(symbol, pays && !described);
        }
        foreach (var list in (List<Symbol>[])[WholeScreen, Tall, Special, Mid, Low])
            list.Sort((a, b) => Rank(b).CompareTo(Rank(a)));

        // A picture that is the machine's wild leads the others, whatever its value.
        (bool, SymbolValue) Rank(Symbol symbol)
        {
            var substitutes = model._spinResolver._substitutionData.Contains(symbol._value);
            return (substitutes && Symbol.IsMidSymbol(symbol._value), symbol._value);
        }
    }

    // What a special symbol pays must stand somewhere: without a page of its own it joins the pictures.
    private void Sort(Symbol symbol, bool needsTile)
    {
        var hints = symbol._paytableHints;
        if (hints._wholeScreen)
            WholeScreen.Add(symbol);
        if (hints._wholeScreen && !hints._duplicateInAllList)
            return;
        if (hints._isTallSymbol)
            Tall.Add(symbol);
        else if (IsLow(symbol))
            Low.Add(symbol);
        else if (symbol._value <= Symbol.MAX_MID_SYMBOL || needsTile)
            Mid.Add(symbol);
        else
            Special.Add(symbol);
    }

    /// <summary>Whether the paytable counts a symbol among the letters, whatever its value.</summary>
    public static bool IsLow(Symbol symbol) =>
        symbol._value <= Symbol.MAX_LOW_SYMBOL
            ? !symbol._paytableHints._isMidSymbol
            : Symbol.IsMidSymbol(symbol._value) && symbol._paytableHints._isLowSymbol;
}
