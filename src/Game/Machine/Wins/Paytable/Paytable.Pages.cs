/*
 * Decides which pages the paytable has and fills them. BuildPages runs once the machine's model is
 * there: it makes the theme's own pages, sorts the symbols with PaytableKinds, and calls the Add
 * methods in the order in which the pages are to be turned. Each of them ends in CreatePage, which
 * spawns a page, appends it to _pages and hands it a layout with its data. The layouts match that
 * data by type and position, so a change to the arguments here needs the same change in the layout
 * that reads them.
 */
using Quillmarsh.Engine;
using Layout = Quillmarsh.Game.PaytablePage.Layout;

namespace Quillmarsh.Game;

// Which pages a machine gets, and in what order.
public partial class Paytable
{
    /// <summary>Wild, bonus and scatter get a page of words each instead of sharing one of amounts.</summary>
    public bool _oneSpecialSymbolPerPage = true;

    /// <summary>The low symbols stand under the pictures where one page has room for all.</summary>
    public bool _lowSymbolsJoinMids;
    /// <summary>
    /// Must be above zero, since the loop over the pay lines advances by it.
    /// </summary>
    public int _maxNumberOfPaylinesPerPage = 30;
    public int _tallSymbolsPerPage = 2;
    public int _symbolsPerPage = 6;

    private PayoutTable Table => Model._spinResolver._payoutTable;

    private void BuildPages()
    {
        foreach (var info in Theme._paytablePages)
            CreatePage(Layout.CustomPage, info._captionText, PaytableWords.Fill(info._detailsText, Model), info);
        // One theme page marked as single is enough to leave out the standard pages; the theme's
        // other pages have been made by now and stay.
        if (Array.Exists(Theme._paytablePages, info => info._singlePage))
            return;

        var kinds = new PaytableKinds(Model);
        AddSpecialPages(kinds);
        AddSymbolPages(Theme._tallSymbolHeight > 2 ? Layout.TallSymbolsFull : Layout.TallSymbols,
            kinds.Tall, _tallSymbolsPerPage);
        kinds.WholeScreen.ForEach(AddDescriptionPages);
        // When both kinds share a page, the letters must not get pages of their own further down,
        // so the result is kept for the second test.
        var joined = _lowSymbolsJoinMids && LayoutSymbols.FitOnOnePage(kinds.Mid, kinds.Low, Model);
        if (joined)
            AddSymbolPages(Layout.Symbols, [.. kinds.Mid, .. kinds.Low], perPage: int.MaxValue);
        else
            AddSymbolPages(Layout.Symbols, kinds.Mid, _symbolsPerPage);
        // Groups come between the pictures and the letters, or after the page that the two share.
        AddGroupPages(kinds.MultiPages);
        if (!joined)
            AddSymbolPages(Layout.Symbols, kinds.Low, _symbolsPerPage);
        AddMultiSymbolPages(kinds.MultiPages);
        foreach (var some in PaytablePay.OfCombinations(Model).Chunk(LayoutCombinations.PER_PAGE))
            // In brackets, since an array alone would be taken for the page's whole data.
            CreatePage(Layout.Combinations, "COMBINATIONS", "Mixed symbols that pay on a line.", [some]);
        kinds.Expanding.ForEach(AddExpandingPage);
        AddWaysOfWinning();
        AddTournamentPage();
    }

    private void AddSpecialPages(PaytableKinds kinds)
    {
        if (_oneSpecialSymbolPerPage)
            kinds.Described.ForEach(AddDescriptionPages);
        else
            AddSymbolPages(Layout.Symbols, kinds.Special, _symbolsPerPage);
    }

    private void AddSymbolPages(Layout layout, List<Symbol> symbols, int perPage)
    {
        // Chunk throws on a size below 1, hence the lower bound. Seven symbols at six a page make
        // pages of six and one, and an empty list makes none.
        foreach (var some in symbols.Chunk(Math.Max(perPage, 1)))
            CreatePage(layout, _defaultCaptionText, HowItPlays(), some.ToList(), _symbolPrefab);
    }

    private void AddDescriptionPages(Symbol symbol)
    {
        var caption = GetSymbolCaption(symbol);
        var details = GetSymbolCaptionDetails(symbol);
        // The symbol's own hints come first and each additional set adds a page after them, all
        // under the same caption and details.
        foreach (var hints in symbol._additionalPaytableHints.Prepend(symbol._paytableHints))
            if (symbol._paytableHints._isTallSymbol)
                CreatePage(Layout.TallSymbolWithDescription, caption, details, symbol, _symbolPrefab);
            else
                CreatePage(Layout.SymbolWithDescription, caption, details, symbol, _symbolPrefab, hints);
    }

    private void AddExpandingPage(Symbol symbol)
    {
        // Only the hints' own words are taken here, not GetSymbolCaptionDetails, whose text for a
        // wild tells of substituting and not of expanding.
        var details = symbol._paytableHints._captionDetails;
        if (details.IsEmpty())
            details = "Chance to EXPAND making its entire reel WILD!";
        CreatePage(Layout.ExpandingSymbol, GetSymbolCaption(symbol), details, symbol, _symbolPrefab);
    }

    private void AddGroupPages(MultiSymbolPaytablePageConfig[] multiPages)
    {
        foreach (var entry in Table.GetGroupPayouts())
        {
            // A group named by a multi-symbol page has its amounts there, so a page here would
            // show them twice.
            if (Array.Exists(multiPages, config => config._groupName == entry._source._name))
                continue;
            // Ids for which the machine has no symbol come back as null, and OfType drops them.
            // The rest stand in the reverse of the table's order.
            var symbols = entry._source._symbols.Select(Model._symbolCollectionManagerModel.GetSymbolForSymbolId)
                .OfType<Symbol>().Reverse().ToList();
            // Four symbols or more take the horizontal layout, three or fewer the other.
            var layout = symbols.Count > 3 ? Layout.GroupSymbolsHorizontal : Layout.GroupSymbols;
            CreatePage(layout, "", "", symbols, _symbolPrefab, entry);
        }
    }

    private void AddMultiSymbolPages(MultiSymbolPaytablePageConfig[] multiPages)
    {
        foreach (var config in multiPages)
        {
            var values = config._symbolsForMultiSymbolPage;
            // The symbols stand in the theme's order, not in the order of the config's list.
            var symbols = Theme._symbols.Where(symbol => values.Contains(symbol._value)).ToList();
            // Null tells the layout that there is no group amount to show, either because the
            // config doesn't ask for it or because GroupOf finds neither a row nor a rule.
            var group = config._showGroupPayouts ? GroupOf(config) : null;
            CreatePage(Layout.MultipleSymbolsWithDescription, config._paytableInfoForMultiSymbolPage._caption, "",
                symbols, _symbolPrefab, config, group);
        }
    }

    private PayoutTable.Entry? GroupOf(MultiSymbolPaytablePageConfig config)
    {
        var name = config._groupName;
        // Where several rows bear the name, the last one counts.
        var row = Table.GetGroupPayouts().FindLast(entry => entry._source._name == name);
        if (row != null)
            return row;
        // Scatters that count together are priced by a rule, and have no row in the table.
        var hasRule = Model._customMechanics.OfType<CustomScatterPayout>()
            .Any(rule => rule._useGroupPayline && rule._groupName == name);
        if (!hasRule)
            return null;
        // Only the source is set: the group's name and the symbols listed by the config.
        return new() { _source = PayoutTable.Source.CreateGroup(name, config._symbolsForMultiSymbolPage) };
    }

    private void AddWaysOfWinning()
    {
        // A theme counts as ways first, then as islands, and only otherwise gets pages that draw
        // its lines. The first two share a layout, which takes nothing but a text.
        var lines = Model._spinResolver._payLines;
        if (Theme._use1024Paylines)
            CreatePage(Layout.Paylines1024, $"{Theme.GetNumPaylines()} WAYS TO WIN", "",
                FormatWaysToPayText(_waysToPayText));
        else if (Theme._useIslandPays)
            CreatePage(Layout.Paylines1024, "ISLANDS", "", FormatWaysToPayText(_islandsText));
        else
            for (var first = 0; first < lines.Count; first += _maxNumberOfPaylinesPerPage)
            {
                // The last page takes what is left: 50 lines at 30 a page give 30 from index 0 and
                // 20 from index 30. The index of the first line goes along, since the cut-out list
                // no longer tells where it began.
                var count = Math.Min(_maxNumberOfPaylinesPerPage, lines.Count - first);
                CreatePage(Layout.Paylines, $"{lines.Count} PAY LINES", HowLinesPay(),
                    lines.GetRange(first, count), first, Model._reelsConfig, _paylinePrefab);
            }
    }

    private void AddTournamentPage()
    {
        // A progressive tournament must count as active here, or its page below would not be
        // reached.
        if (TournamentDataManager.instance.OrNull() is not { } tournaments
            || !tournaments.TournamentActive(includeProgressive: true))
            return;
        if (tournaments.ProgressiveTournamentActive())
            CreatePage(Layout.ProgressiveTournament, "Progressive Jackpot", "Massive JACKPOT! Bet BIG to Win!");
        else
            CreatePage(Layout.Tournament, "TOURNAMENT BONUS!",
                "Bet BIG for a chance to win extra BONUS coins and BONUS experience!");
    }

    private void CreatePage(Layout layout, string caption, string details, params object?[] data)
    {
        // Without a prefab, or with one that lacks a PaytablePage, the page is left out and the
        // others are still made.
        if (_pagePrefab?.Spawn(_rootPages).Get<PaytablePage>() is not { } page)
            return;
        // The place in this list is the page's number for the arrows, the dots and the start page.
        _pages.Add(page);
        page.SetData(this, layout, data);
        page.SetCaption(caption, details);
    }

    /// <summary>A page of a theme's own: one picture, or cards side by side that each explain a feature.</summary>
    public sealed class CustomPageInfo
    {
        public string _captionText = "";
        public string _detailsText = "";
        public Sprite? _sprite;
        public PaytableCard.Info[] _cards = [];

        /// <summary>The theme's own pages are the only ones.</summary>
        public bool _singlePage;
    }
}
