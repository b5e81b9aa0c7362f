/*
 * Compares the numbers printed on paytable cards with numbers won from the machine itself. For
 * each card of a theme a new LoneMachine is made, the card's text is filled in and its figures are
 * read out, and Play picks a way to find the same figures by id and title. Lay evaluates one
 * prepared board, which suits fixed awards; Seen spins for a long time and collects values, which
 * suits random ones. The properties read the current machine, so the figures must be worked out
 * before the next card replaces it.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Quillmarsh.Engine;
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game.Tests;

/// <summary>Finds the figures of each feature card a second time, by playing the machine.</summary>
public sealed class FeatureCardTests
{
    /// <summary>
    /// Has to be high enough for the rarest value to turn up, since the ends of a range are
    /// compared exactly. The fixed seed makes a run repeatable.
    /// </summary>
    private const int SPINS = 150_000;

    // No machine pays for it or lets it stand in.
    private const SymbolValue FILLER = Tournament_Symbol;

    /// <summary>
    /// Lay deals them out in turn, so four of them become Low1, Low2, Mid1, Low1, and the award
    /// must accept such a mix.
    /// </summary>
    private static readonly SymbolValue[] Sheaves = [Low1, Low2, Mid1];

    /// <summary>
    /// Set by the loop over the cards; until then the properties below have nothing to read.
    /// </summary>
    private LoneMachine _machine = null!;

    public FeatureCardTests()
    {
        ComponentTypes.Register(typeof(SlotMachineModel).Assembly);
        GameContent.MountWithBundles();
    }

    private SlotMachineModel Model => _machine.Model;

    private SymbolCollectionManagerModel Boards => Model._symbolCollectionManagerModel;

    /// <summary>
    /// Is there only once a spin has been played, so it is meant for the callbacks of Seen, which
    /// run after each spin.
    /// </summary>
    private SpinResultSummary Spin => Model._currentSpinResultSummary!;

    private IEnumerable<PaylineResult> Wins => Model._currentPaylineResults!;

    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void The_message_line_calls_a_bonus_game_by_its_own_name(string id)
    {
        var theme = LoneMachine.FindTheme(id)!;
        // A theme without a bonus game, or whose prefab has no MiniGameBase, passes without a
        // check.
        if (theme._genericMiniGamePrefab?.Get<MiniGameBase>() is { } game)
            Assert.Equal(game._name, Paytable.GetBonusGameName(theme));
    }

    /// <summary>
    /// Both sides are turned into text that starts with the card's title, so a failure names the
    /// card and shows all its figures at once. Figures must agree in number and order, not just in
    /// value.
    /// </summary>
    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void Every_figure_on_a_card_is_what_the_machine_does(string id)
    {
        var theme = LoneMachine.FindTheme(id)!;
        // Symbol descriptions are wrapped as cards with the caption as title, so that Play can
        // look them up in the same way. Symbols without a text are left out.
        var descriptions = theme._symbols.Select(symbol => symbol._paytableHints).Where(hints => hints._bodyText != "")
            .Select(hints => new PaytableCard.Info { _title = hints._caption, _text = hints._bodyText });
        foreach (var card in theme._paytablePages.SelectMany(page => page._cards).Concat(descriptions))
        {
            // A new machine for each card keeps free spins, locked reels and counters of one card
            // out of the next one's figures.
            _machine = new(theme, withMechanics: true, seed: 5);
            // Comes before the words are filled in and before any play, so that amounts on both
            // sides belong to the same bet.
            Model._currentBetAmountIndex = 0;
            var words = PaytableWords.Fill(card._rows.Length > 0 ? string.Join(' ', card._rows) : card._text, Model);
            // Commas are taken in only before three digits: "1,500" is one figure, while "3, 4"
            // gives two.
            var shown = Regex.Matches(words, @"\d+(,\d{3})*")
                .Select(figure => double.Parse(figure.Value, CultureInfo.InvariantCulture));
            // Null means that Play knows no way to check the card. That is accepted only for a
            // card without rows and without a placeholder in braces, so a new card with figures
            // fails until Play gets a case for it.
            if (Play(id, card) is { } played)
                Assert.Equal($"{card._title}: {string.Join(' ', played.Select(figure => Math.Round(figure, 2)))}",
                    $"{card._title}: {string.Join(' ', shown)}");
            else
                Assert.False(card._rows.Length > 0 || card._text.Contains('{'),
                    $"nothing checks the figures of {card._title}");
            Model.CustomMechanicsUnload();
        }
    }

    // The figures in the order in which the card names them.
    private IEnumerable<double>? Play(string id, PaytableCard.Info card) => (id, card._title) switch
    {
        _ when card._symbol == Hi_Scatter && card._rows.Length > 0 => ByCount([Hi_Scatter], spin => spin._freeSpins),
        ("dunescope", "MULTIPLIERS") => ((SymbolValue[])[Mid3, Mid4, Mid5])
            .Select(wild => Lay([Mid7, wild, Mid7])._totalPayout / Lay([Mid7, Mid7, Mid7])._totalPayout),
        ("dunescope", "UNVEIL THE STARS") => Ends(Stars()),
        // Of all that a spin pays, only the loaves' prizes don't count towards a big win.
        ("emberloaf", "GOLDEN LOAVES") => Ends(Seen(
            () => [Spin._bigWinIgnoredPayout / Math.Max(Boards.NumFinalBoardSymbols(Mid1), 1)])).Reverse(),
        ("kettlemere", "LIFT THE CUPS") => ByCount([Hi_Bonus], spin => spin._minigamePlays),
        ("kettlemere", "THREE TEAS") => Enumerable.Range(0, _machine.Choices.Length).Select(SpinsOfChoice),
        ("luckylantern", "FRENZY WILDS") => Seen(
            () => Model.GetCustomMechanics<WildsMultiplier>()!._wilds.Select(wild => (double)wild._multiplier)),
        // The light that completes the lantern sets its count back.
        ("luckylantern", "LIGHT THE LANTERN") =>
            [Seen(() => [Model.GetCustomMechanics<PresistentJackpotMechanics>()!._data._triggerCount]).Max + 1],
        ("luckylantern", "WHEEL BONUS") => Ends(Seen(() => [_machine.BonusGameWin * Model._lastBetAmount])).Reverse(),
        ("millwend", "THE FLOOD") => ByCount(Sheaves, spin => spin._freeSpins),
        // The paytable's last line is for three of her, without her factor.
        ("motharia", "THE DIVA") => [Lay([Mid7, Mid7, Mid7])._totalPayout
            / PaytablePay.Of(Boards.GetSymbolForSymbolId(Mid7)!, Model)[^1].Coins],
        ("motharia", "BOUQUET") => Ends(Seen(
            () => Wins.Where(win => win._symbol == Mid1).Select(win => win._payOut * Model._lastBetAmount))),
        ("motharia", "FIVE SINGERS") => Enumerable.Range(0, _machine.Choices.Length).SelectMany(FiguresOfSinger),
        ("rimerail", "COIN SACKS") => Ends(Seen(
            () => [Math.Round(Spin._totalPayout - Wins.Sum(win => win._payOut) * Model._lastBetAmount)])),
        ("vesko", "CREEL RE-SPINS") => [Seen(() => [Boards.LockedReelsCount()]).Max],
        ("vesko", "NEST BOXES") => Seen(
            () => [Spin.GetMechanicData<double>(CustomVeskoSpins.ANIMAL_MECHANIC_KEY)], spins: 1000),
        ("vesko", "THE RUN") => [AnimalsUntilTheRun()],
        ("whalewick", "A WHOLE WHALE") => [Lay([FILLER, Mid7], wholeReels: true)._freeSpins],
        _ => null,
    };

    // From as many as the strips can show, so that no count is left unexplained.
    private IEnumerable<double> ByCount(SymbolValue[] symbols, Func<SpinResultSummary, double> brings)
    {
        // Yields pairs from the highest count down, such as 5, its award, 4, its award, 3, its
        // award. That is the order in which the rows of the card must name them.
        var strips = Boards.GetReelsConfig()!._symbols;
        // Adds up, reel by reel, the most of these symbols that any stop brings into view.
        var most = Model._reelsConfig!._reels
            .Select((reel, at) => MostInView(strips[at], reel._numSymbolsVisible)).Sum();
        // Lay puts one symbol on a reel, so a count above the number of reels couldn't be laid,
        // and one below 3 would yield nothing.
        Assert.InRange(most, 3, Model._reelsConfig._NumReels);
        for (var count = most; count >= 3; count--)
        {
            yield return count;
            yield return brings(Lay([.. Enumerable.Range(0, count).Select(reel => symbols[reel % symbols.Length])]));
        }

        // Looks at the window of each stop and wraps at the strip's end: with 8 symbols and 3
        // rows, stop 7 shows positions 7, 0 and 1.
        int MostInView(IReadOnlyList<SymbolValue> strip, int rows) => Enumerable.Range(0, strip.Count)
            .Max(stop => Enumerable.Range(stop, rows).Count(cell => symbols.Contains(strip[cell % strip.Count])));
    }

    // One symbol for each reel from the left, along the first line of an otherwise empty board.
    private SpinResultSummary Lay(SymbolValue[] symbols, bool wholeReels = false)
    {
        // Reels beyond the given symbols stay filler, so two symbols on five reels fill only the
        // first two. A machine without paylines gets its symbols in the top row, and wholeReels
        // fills all rows of the laid reels.
        var lines = Model._spinResolver._payLines;
        var board = Model._reelsConfig!._reels.Select((column, reel) => Enumerable.Range(0, column._numSymbolsVisible)
            .Select(row => new SymbolSpriteData(IsLaid(reel, row) ? symbols[reel] : FILLER)).ToArray()).ToArray();
        return Model.SumUpAside(board);

        bool IsLaid(int reel, int row) => reel < symbols.Length && (wholeReels || row == RowOf(reel));

        int RowOf(int reel) => lines.Count > 0 ? lines[0][reel] : 0;
    }

    // All values above zero that turn up in a long play.
    private SortedSet<double> Seen(Func<IEnumerable<double>> afterSpin, int spins = SPINS)
    {
        // Sorted and without duplicates, so it can be compared directly with a list of figures,
        // and Min and Max are the ends of a range.
        var seen = new SortedSet<double>();
        // Goes on past the given number while free spins are left, so that a feature won on the
        // last spin is played out and its values count too.
        for (var spin = 0; spin < spins || _machine.HasFreeSpins; spin++)
        {
            _machine.Spin();
            seen.UnionWith(afterSpin().Where(value => value > 0));
        }
        return seen;
    }

    /// <summary>
    /// The lower end comes first; Play reverses it for cards that name the higher one first. An
    /// empty set gives 0 and 0, so a feature that never came up doesn't pass for a range.
    /// </summary>
    private static IEnumerable<double> Ends(SortedSet<double> values) => [values.Min, values.Max];

    // How many free spins she brings, and then by what she multiplies wins in them.
    private IEnumerable<double> FiguresOfSinger(int singer)
    {
        // Must run before Seen, as it sets the choice that stays in force for the 30,000 spins
        // after it.
        var spins = SpinsOfChoice(singer);
        return [spins, .. Seen(MultipliersOfFreeSpin, SPINS / 5)];
    }

    // A win that counts in several ways sums their multipliers up.
    private IEnumerable<double> MultipliersOfFreeSpin() => Model._spinType == SlotMachineModel.SpinType.Paid
        ? []
        : Wins.Where(win => win._accumulate == 1 && win._multiplier > 1).Select(win => (double)win._multiplier);

    /// <summary>
    /// Free spins still running belong to the earlier choice and are played out first. The next
    /// ones are won under the new choice, and their number is read before any of them is used.
    /// </summary>
    private double SpinsOfChoice(int choice)
    {
        _machine.Choice = choice;
        while (_machine.HasFreeSpins)
            _machine.Spin();
        while (!_machine.HasFreeSpins)
            _machine.Spin();
        return Model._numFreeSpins;
    }

    /// <summary>
    /// Counts captures from a new machine up to the first bonus win. On a machine that had already
    /// played, the count would start in the middle of a collection.
    /// </summary>
    private double AnimalsUntilTheRun()
    {
        var animals = 0;
        Model.GetCustomMechanics<CustomVeskoSpins>()!.OnNewAnimalCaptured += _ => animals++;
        while (_machine.BonusGameWin == 0)
            _machine.Spin();
        return animals;
    }

    /// <summary>
    /// Plays the pick game's model directly for 100 rounds instead of waiting for spins to win it.
    /// A pick of 0 or less ends a round and isn't stored, so the lower end is the smallest real
    /// prize.
    /// </summary>
    private SortedSet<double> Stars()
    {
        var dress = Model._themeConfig!._genericMiniGamePrefab!.Get<ProgressivePickGame>()!;
        var game = new ProgressivePickGameModel(dress._prizes, dress._places.Length, rounds: 100,
            Model._lastBetAmount, Model.SecureRnd);
        var stars = new SortedSet<double>();
        while (game.NextRound())
        {
            for (var prize = game.Pick(); prize > 0; prize = game.Pick())
                stars.Add(prize);
        }
        return stars;
    }
}
