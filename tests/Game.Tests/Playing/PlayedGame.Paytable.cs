/*
 * Supplies the machine ids that tests run over, and puts a running game into the states that tests
 * of paytables, bets and levels need. The setup methods write straight into the loaded theme, the
 * model and the player's record, so those must exist first: bets and pages can be changed only
 * once a machine has been entered, while reaching a level enters one itself. Reading the paytable
 * then goes through real clicks on the top bar and the forward button, with game time stepped
 * between them.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>The ids of all machines in the content, demos too, so that a new one is tested by itself.</summary>
    public static TheoryData<string> MachineIds
    {
        get
        {
            var content = Path.Combine(GameContent.Find(), "..", "..", "content");
            var machines = Directory.GetFiles(content, "slot machine - *.json", SearchOption.AllDirectories);
            // The id is the name of the folder that holds the file, not part of the file's name.
            // Nothing removes duplicates, so a folder with two matching files would give its id
            // twice. Sorting keeps the order of the tests independent of the file system.
            return [.. machines.Select(file => Path.GetFileName(Path.GetDirectoryName(file)!)).Order()];
        }
    }

    /// <summary>Sets the smallest or the greatest bet that any level has.</summary>
    public void BetOfAllLevels(bool greatest)
    {
        const int levelCap = 200;
        var model = Machine._model!;
        var level = greatest ? levelCap : 1;
        model._betAmounts = BetAmountManager.GetBetAmountsForLevelAndTheme(level, Machine._themeId, forLevelUp: false)!;
        // The index is set along with the array, since the old one may lie outside the new
        // amounts. Taking the last entry as the greatest relies on ascending amounts.
        model._currentBetAmountIndex = greatest ? model._betAmounts.Length - 1 : 0;
    }

    /// <summary>
    /// Takes Halvenrun's own pages away and gives it groups, combinations, paying scatters, rewards, tall and stacked
    /// symbols and shared pages, which no machine has all of.
    /// </summary>
    public void DressForStandardPages()
    {
        var theme = Machine._themeConfig!;
        var table = Machine._model!._spinResolver._payoutTable;
        // Answers the theme's own object, so writing to its fields changes the theme. Single
        // throws when the theme has no symbol of that value, or more than one.
        Symbol.PaytableHints Hints(SymbolValue value) =>
            theme._symbols.Single(symbol => symbol._value == value)._paytableHints;
        // Payouts are indexed by the number of symbols less one: three of a group pay 1, four pay
        // 2 and five pay 4.
        void Group(string name, params SymbolValue[] symbols) =>
            table._payOuts.Add(new()
            {
                _source = PayoutTable.Source.CreateGroup(name, [.. symbols]),
                _payouts = [0, 0, 1, 2, 4],
            });

        Group("Letters", SymbolValue.Low4, SymbolValue.Low5, SymbolValue.Low6, SymbolValue.Low7);
        Group("Numbers", SymbolValue.Low1, SymbolValue.Low2);
        Group("Finds", SymbolValue.Mid1, SymbolValue.Mid2);
        var rules = new Node("rules", Machine.Node);
        var scatter = rules.Add<CustomScatterPayout>();
        var mixes = rules.Add<CustomCombinationPayouts>();
        scatter._payoutDependsOnSymbolNumber = true;
        scatter._payoutMultiplierX4 = 1.5f;
        scatter._payoutMultiplierX3 = 1;
        mixes._combinations = [new()
        {
            _name = "Any five of the river",
            _payouts = [0, 0, 0, 0, 90],
            _symbols = [.. Enumerable.Range(0, 5).Select(_ => new CustomCombinationPayouts.Combination.SymbolGroup
            {
                _s = [SymbolValue.Mid3, SymbolValue.Mid4, SymbolValue.Mid5],
            })],
        }];
        // Two of the left part and one of the right make three symbols, hence the payout of 30 in
        // the third place.
        mixes._andCombinations = [new()
        {
            _name = "Two otters and a heron",
            _payouts = [0, 0, 30],
            _leftPart = { _count = 2, _symbols = [SymbolValue.Mid7] },
            _rightPart = { _count = 1, _symbols = [SymbolValue.Mid6] },
        }];
        var drawn = rules.Add<CustomPaylineRewards>();
        var constant = rules.Add<CustomPaylineRewards>();
        drawn._symbol._symbol = SymbolValue.Mid5;
        // The payouts are out of order, so the least, 2, and the greatest, 40, are not the first
        // and the last.
        drawn._weights = [new() { _payOut = 2, _quantity = 1 }, new() { _payOut = 40, _quantity = 1 },
            new() { _payOut = 9, _quantity = 1 }];
        constant._symbol._symbol = SymbolValue.Mid4;
        constant._payoutDetectionMethod = CustomPaylineRewards.PayoutDetectionMethod.ConstantPayout;
        constant._constantPayout = 6;
        // Each rule has its fields filled in before Init sees it. The resolver hears of the
        // changes once, after the groups and all four rules are in place.
        foreach (var rule in (CustomMechanics[])[scatter, mixes, drawn, constant])
        {
            Machine._model._customMechanics.Add(rule);
            rule.Init(Machine._model);
        }
        Machine._model._spinResolver.RulesChanged();
        Hints(SymbolValue.Mid7)._isTallSymbol = true;
        Hints(SymbolValue.Mid6)._isTallSymbol = true;
        Hints(SymbolValue.Mid6)._wholeScreen = true;
        Hints(SymbolValue.Mid6)._duplicateInAllList = true;
        var stacked = Hints(SymbolValue.Mid3);
        stacked._showStacked = true;
        stacked._stackedCount = 3;
        stacked._stackedOffset = 16;
        stacked._stackedStartOffset = 8;
        theme._paytablePages = [];
        theme._useMultiSymbolsPageWithDescLayout = true;
        theme._multiSymbolPages =
        [
            new()
            {
                // The same symbols and name as the group "Finds" added to the payout table above;
                // keep the two in step.
                _symbolsForMultiSymbolPage = [SymbolValue.Mid1, SymbolValue.Mid2],
                _showGroupPayouts = true,
                _groupName = "Finds",
                _paytableInfoForMultiSymbolPage =
                {
                    _caption = "FINDS",
                    _captionDetails = "From the river bank",
                    _bodyText = "Shells and flutes also pay in any mix.",
                },
            },
        ];
    }

    /// <summary>Lets the next spin, which wins nothing, reach a level; plays until its new machine is shown.</summary>
    public NewGameUnlockedScreen ReachLevel(int level)
    {
        Record.xpLevel = level - 1;
        Enter("halvenrun");
        // One point short of the next level, so the experience from a single bet crosses it. The
        // threshold is read after the level was set and the machine entered.
        Record.xpAmount = Brain.instance._xp!._nextExpAmount - 1;
        Deal();
        PressSpin();
        // Other windows may come up first, and the taps clear them. Existing is not yet being in
        // front, which the last line waits for.
        TapUntil(() => NewGameUnlockedScreen.instance.Exists(), seconds: 60);
        return Window<NewGameUnlockedScreen>();
    }

    /// <summary>Opens the paytable from the top bar, turns through all of its pages and closes it.</summary>
    public void ReadPaytable(Action<PaytablePage, int> read)
    {
        Click(LobbyTopBar.instance._paytableButton!);
        var paytable = Window<Paytable>();
        // Forward is clicked after the last page too, so three pages take three clicks. The number
        // counts the turns, while the page itself comes from the paytable's current position.
        for (var number = 0; number < paytable._pages.Count; number++)
        {
            read(paytable._pages[paytable._currentPage], number);
            Click(paytable._forwardButton!);
            Wait(0.3);
        }
        paytable.Hide();
        UntilFree();
        Wait(0.2);
    }
}
