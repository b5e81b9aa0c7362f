/*
 * Reads the paytable as a player sees it and checks it against the resolver, along with the
 * choice, order and turning of pages and the ways to open and leave it. AssertAmountsAndRoom goes
 * through all pages at two bets; for each row, Paid and PaidOnce lay the win on an empty board and
 * have the model evaluate it. The other tests open one layout and look at the page they land on.
 * They share the running game, so bets and theme fields must be set before the paytable is opened.
 */
using System.Globalization;
using Quillmarsh.Engine;
using Layout = Quillmarsh.Game.PaytablePage.Layout;

namespace Quillmarsh.Game.Tests;

public sealed class PaytableTests : PlayedTest
{
    // No machine pays for it or lets it stand in.
    private const SymbolValue FILLER = SymbolValue.Tournament_Symbol;

    public PaytableTests() => Game.Start();

    [Theory]
    [MemberData(nameof(PlayedGame.MachineIds), MemberType = typeof(PlayedGame))]
    public void Every_amount_is_what_the_resolver_pays_and_every_text_has_room(string id)
    {
        // The help opens on entering, and logs an error if the reels don't show one of its symbols.
        Game.HasHelp = true;
        Game.Enter(id);
        // The help would otherwise stay open in front of the machine while the paytable is read.
        UiManager.instance._currentFullScreenWindow?.HideImmediately();
        Game.Wait(0.3);
        AssertAmountsAndRoom();
    }

    [Fact]
    public void A_machine_without_pages_of_its_own_gets_one_for_each_kind_of_symbol_in_a_ring()
    {
        Game.Enter("halvenrun");
        Game.DressForStandardPages();
        AssertAmountsAndRoom();

        UiManager.instance.ShowPaytable(Layout.GroupSymbols, numPageSkips: 0, themeStart: false);
        var paytable = Game.Window<Paytable>();
        Assert.Equal(
            [
                Layout.SymbolWithDescription, Layout.TallSymbolsFull, Layout.TallSymbolWithDescription,
                Layout.Symbols, Layout.GroupSymbolsHorizontal, Layout.GroupSymbols,
                Layout.MultipleSymbolsWithDescription, Layout.Combinations, Layout.ExpandingSymbol, Layout.Paylines,
            ],
            paytable._pages.Select(page => page._currentLayout));
        // GroupSymbols is the sixth of the ten pages, so opening on that layout gives index 5.
        Assert.Equal(5, paytable._currentPage);
        // Six steps back from 5 run through 4, 3, 2, 1 and 0 and then wrap to 9, the last page.
        for (var turn = 0; turn < 6; turn++)
            paytable.BackOnClick();
        Assert.Equal(9, paytable._currentPage);

        // For a look without the ring.
        paytable.SyncButtonsState();
        // On the last page without the ring there is a way back but none forward.
        Assert.Equal((true, false), (paytable._backButton!.Active, paytable._forwardButton!.Active));
    }

    [Fact]
    public void From_the_jackpot_that_it_opens_on_one_click_leads_to_the_first_page()
    {
        // The first levels have no bet that could win this jackpot.
        Game.Record.xpLevel = 37;
        Game.Enter("kettlemere");
        // The tournament has to run before the paytable is opened, since its page is the one that
        // must come up first.
        TournamentDataManager.instance!.StartTournament(new()
        {
            key = "pj",
            prizePool = 2_500_000,
            minBetAmount = 3000,
            betAnte = 0.1f,
            endTime = Game.UtcNow.AddHours(1),
        });
        Game.Click(Machine._uiManagerSlotMachine!._payTable!.Node);
        var paytable = Game.Window<Paytable>();
        Assert.Equal(Layout.ProgressiveTournament, paytable._pages[paytable._currentPage]._currentLayout);
        AssertTextsHaveRoom(paytable.Node);

        Game.Click("SEE ALL PAYS");
        Assert.Equal(0, paytable._currentPage);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Symbols_two_cells_tall_get_the_lower_page()
    {
        Game.Enter("halvenrun");
        Game.DressForStandardPages();
        // Changed before the paytable opens, because the page is picked by this height when it is
        // shown.
        Machine._themeConfig!._tallSymbolHeight = 2;
        UiManager.instance.ShowPaytable(Layout.TallSymbols, numPageSkips: 0, themeStart: false);
        var paytable = Game.Window<Paytable>();

        // Both of the machine's tall symbols.
        Assert.Equal(2, paytable._pages[paytable._currentPage].Node.GetAllBelow<PaytableSymbol>().Count);
        AssertTextsHaveRoom(paytable.Node);
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("millwend", "SHEAVES which pay ANY")]
    [InlineData("curiobarge", "SHELL which pays ANY")]
    public void The_page_of_lines_names_what_pays_anywhere(string machine, string exception)
    {
        Game.Enter(machine);
        UiManager.instance.ShowPaytable(Layout.Paylines, numPageSkips: 0, themeStart: false);
        Assert.Equal("All pays left to right except " + exception, Game.Window<Paytable>()._captionDetails!.text);
    }

    [Fact]
    public void It_opens_from_the_controls_and_from_the_options_of_a_machine_and_gives_the_reels_back()
    {
        Game.Enter("halvenrun");
        Game.Click(UiManager.instance._slotMachineUi!._payTable!.Node);
        Game.See("20 free spins");
        Game.Type(Key.Escape);
        Game.UntilFree();

        Game.Click(LobbyTopBar.instance._optionsButton!);
        Game.Click(Game.Window<OptionsScreen>()._paytableButton!);
        Game.Window<Paytable>().HideImmediately();
        // Checked right after hiding and before any wait, so the reels must be fully visible again
        // at once.
        Assert.Equal(1, Machine._reelsHolder!.Get<Group>()!.Alpha);
        Game.Wait(0.3);
        Game.PlaySpin();
        Game.AssertNoErrors();
    }

    /// <summary>
    /// Works in both directions: each amount shown must be what is paid, and each payout row of a
    /// symbol that isn't hidden must have been shown. The first alone would miss a symbol that no
    /// page names.
    /// </summary>
    private void AssertAmountsAndRoom()
    {
        // The second bet changes the amounts, so both the sums and the room for their texts are
        // tested again.
        foreach (var greatest in (bool[])[false, true])
        {
            Game.BetOfAllLevels(greatest);
            var shown = new List<PaytablePay>();
            Game.ReadPaytable((page, _) =>
            {
                AssertTextsHaveRoom(page._paytable.Node);
                foreach (var row in page.Node.GetAllBelow<PaytableRow>())
                {
                    shown.Add(row.Pay);
                    var name = row.Pay.Source._name;
                    var amount = double.Parse(row._amount.Text, CultureInfo.InvariantCulture);
                    // A row may stand for a range of counts with one amount, which must then hold
                    // for each of them.
                    for (var count = row.Pay.Count; count <= row.Pay.UpTo; count++)
                        Assert.Equal($"{count} {name}: {Paid(row.Pay, count):N2}", $"{count} {name}: {amount:N2}");
                }
            });
            // Compares names and not counts, so one shown row is enough for a symbol or group.
            Assert.All(Model._spinResolver._payoutTable._payOuts.Where(row => !IsHidden(row._source._symbol)),
                row => Assert.Contains(shown, pay => pay.Source._name == row._source._name));
        }
        Game.AssertNoErrors();
    }

    /// <summary>
    /// Comparing with false makes a symbol that isn't found count as hidden too, since the whole
    /// expression is null then.
    /// </summary>
    private bool IsHidden(SymbolValue symbol) =>
        Model._symbolCollectionManagerModel.GetSymbolForSymbolId(symbol)?._paytableHints._hidden != false;

    private static void AssertTextsHaveRoom(Node window)
    {
        var labels = window.GetAllBelow<Label>().Where(label => label.Text != "");
        Assert.All(labels, label => Assert.True(HasRoom(label), $"no room for \"{label.Text}\""));

        // Allows one unit of overhang: in a box 100 wide a text of 101 passes and one of 102
        // fails. Height counts only for labels that wrap.
        static bool HasRoom(Label label)
        {
            var box = label.Node.Box!;
            return label.TextSize.X <= box.Width + 1 && (!label.Wrap || label.TextSize.Y <= box.Height + 1);
        }
    }

    // A drawn amount is asked for so often that both ends of its range come.
    private double Paid(PaytablePay pay, int count)
    {
        // A fixed amount is laid once. One with a bound is laid 500 times, and "from" takes the
        // lowest result, any other bound the highest.
        var amounts = Enumerable.Range(0, pay.Bound == null ? 1 : 500).Select(_ => PaidOnce(pay, count));
        return pay.Bound == "from" ? amounts.Min() : amounts.Max();
    }

    // Lays just that win on an empty board.
    private double PaidOnce(PaytablePay pay, int count)
    {
        var board = Array.ConvertAll(Model._reelsConfig!._reels,
            reel => Enumerable.Range(0, reel._numSymbolsVisible).Select(_ => new SymbolSpriteData(FILLER)).ToArray());
        // A group is laid with its members in turn, a single symbol as a list of one.
        var members = pay.Source._symbols.Count > 0 ? pay.Source._symbols : [pay.Source._symbol];
        var lines = Model._spinResolver._payLines;
        // Normally one cell for each reel along the first payline, or the top row if there are no
        // lines. For island pays, or a count above the number of reels, cells are filled reel by
        // reel from the top. On five reels a count of 3 takes reels 0, 1 and 2, or 4, 3 and 2 if
        // it pays anywhere.
        var cells = Model._themeConfig!._useIslandPays || count > board.Length
            ? board.SelectMany(reel => reel)
            : board.Select((reel, at) => reel[lines.Count > 0 ? lines[0][at] : 0]);
        // From the right, where a win that must begin at the left would fail.
        if (pay.Anywhere)
            cells = cells.Reverse();
        // The cells are the board's own objects, so setting the symbol here changes the board that
        // is evaluated below.
        foreach (var (at, cell) in cells.Take(count).Index())
            cell._symbolValue = members[at % members.Count];

        // Stays in force until the method returns, so it covers the evaluation and the reading of
        // the raw results.
        using var trial = Model.MarkEvaluation(BoardEvaluation.Trial);
        // A wild's own win can lose against one that it stands in for, so all candidates are looked at.
        var win = Model.GetSpinResults(board)
            .Concat(Model._spinResolver._rawSpinResults._paylines.SelectMany(line => line))
            .FirstOrDefault(win => win._count == count && NameOf(win) == pay.Source._name);
        // A win that the resolver doesn't know counts as 0, so the amount on the page fails the
        // comparison.
        if (win == null)
            return 0;
        // Amounts that a theme gives itself hold what its rules make of them.
        var symbol = Model._symbolCollectionManagerModel.GetSymbolForSymbolId(pay.Source._symbol);
        var isOwn = symbol?._paytableHints._customPayouts.Length > 0;
        // The multiplier is taken out so that the plain pay is left: a payout of 20 with
        // multiplier 2 gives 10, which at a bet of 100 and a modifier of 1 makes 1,000. For
        // amounts of the theme's own the multiplier stays in.
        return win._payOut / (isOwn ? 1 : win._multiplier) * Model.PaytableModifier * Model._currentBetAmount;

        // A group win goes by its group's name, since its symbol alone wouldn't match the name of
        // the paytable's source.
        static string? NameOf(PaylineResult win) => win._isGroupMatch ? win._groupName : win._symbol.ToString();
    }
}
