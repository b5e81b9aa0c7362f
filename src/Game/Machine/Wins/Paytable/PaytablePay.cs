namespace Quillmarsh.Game;

/// <summary>One line of the paytable: what so many of something win at the present bet.</summary>
/// <param name="UpTo">The greatest count that wins as much.</param>
/// <param name="Anywhere">The symbols need not begin at the left.</param>
public sealed record PaytablePay(PayoutTable.Source Source, int Count, int UpTo, double Coins, bool Anywhere = false)
{
    private const int MOST_SCATTERS = 10;

    /// <summary>"from" or "up to", in place of the count, where this is one end of what can be won.</summary>
    public string? Bound { get; private init; }

    /// <summary>The rule of a line of mixed symbols.</summary>
    public CustomCombinationPayouts.CombinationBase? Combination { get; init; }

    /// <summary>The count as the paytable writes it.</summary>
    public string CountText
    {
        get
        {
            if (Bound != null)
                return Bound;
            if (Source._type == PayoutTable.Source.Type.Combination)
                return "";
            var count = UpTo > Count ? $"{Count}-{UpTo}" : $"{Count}";
            return Anywhere ? "any " + count : count;
        }
    }

    /// <summary>A symbol's lines, the greatest count first.</summary>
    public static List<PaytablePay> Of(Symbol symbol, SlotMachineModel model, float[]? customPayouts = null)
    {
        var source = PayoutTable.Source.CreateSymbol(symbol._value);
        var scatters = OfScatters(source, rule => rule._symbol == symbol._value && !rule._useGroupPayline, model);
        if (scatters != null)
            return scatters;
        var custom = customPayouts ?? symbol._paytableHints._customPayouts;
        if (custom.Length > 0)
            return Of(new PayoutTable.Entry { _source = source, _payouts = custom }, model);
        var lines = new List<PaytablePay>();
        foreach (var row in model._spinResolver._payoutTable._payOuts)
            if (row._source._type == PayoutTable.Source.Type.SymbolValue && row._source._symbol == symbol._value)
                lines.AddRange(Of(row, model));
        var reward = model._customMechanics.OfType<CustomPaylineRewards>()
            .FirstOrDefault(rule => rule._symbol._symbol == symbol._value);
        return reward != null && lines.Count > 0 ? OfReward(reward, lines, model) : lines;
    }

    /// <summary>The lines of one row of the machine's table, as far as its board can show them.</summary>
    public static List<PaytablePay> Of(PayoutTable.Entry row, SlotMachineModel model)
    {
        var name = row._source._name;
        var scatters = OfScatters(row._source, rule => rule._useGroupPayline && rule._groupName == name, model);
        if (scatters != null)
            return scatters;
        var theme = model._themeConfig!;
        var reels = model._reelsConfig!._reels;
        var win = new PaylineResult(model);
        var least = 1;
        var most = reels.Length;
        if (theme._useIslandPays)
        {
            least = SlotMachineSpinResolverModel.MIN_ISLAND_MATCH_COUNT;
            most = reels.Sum(reel => reel._numSymbolsVisible);
        }
        else if (theme._use1024Paylines)
            least = SlotMachineSpinResolverModel.MIN_WTP_MATCH_COUNT;
        return Lines(row._source, least, most, count => win.NormalizePayout(row.GetPayout(count)),
            row._detectionMode == PayoutTable.DetectionMode.OnAny, model);
    }

    /// <summary>The machine's combinations, the best first; each source holds a line that wins it.</summary>
    public static IEnumerable<PaytablePay> OfCombinations(SlotMachineModel model) =>
        from rule in model._customMechanics.OfType<CustomCombinationPayouts>()
        from combination in rule._allCombinations
        let count = combination.GetWinCount()
        let source = new PayoutTable.Source
        {
            _type = PayoutTable.Source.Type.Combination,
            _name = combination._name,
            _symbols = [.. ExampleOf(combination)],
        }
        from pay in Of(new PayoutTable.Entry { _source = source, _payouts = combination._payouts }, model)
        where pay.Count <= count && count <= pay.UpTo
        orderby pay.Coins descending
        select pay with { Count = count, UpTo = count, Combination = combination };

    // None where no rule prices these scatters.
    private static List<PaytablePay>? OfScatters(PayoutTable.Source source, Func<CustomScatterPayout, bool> isTheirs,
        SlotMachineModel model)
    {
        var rule = model._customMechanics.OfType<CustomScatterPayout>().FirstOrDefault(isTheirs);
        if (rule == null)
            return null;
        var win = new PaylineResult(model);
        return Lines(source, least: 2, MOST_SCATTERS, BetsFor, anywhere: true, model);

        double BetsFor(int count) =>
            rule._normalizePayout ? win.NormalizePayout(rule.ValueOf(count)) : rule.ValueOf(count);
    }

    // The table says only which counts win; what they bring is the rule's.
    private static List<PaytablePay> OfReward(CustomPaylineRewards reward,
        List<PaytablePay> lines, SlotMachineModel model)
    {
        var wins = lines[^1] with { UpTo = lines[0].UpTo };
        PaytablePay Worth(double bets, string? bound) =>
            wins with { Coins = bets * model.PaytableModifier * model._currentBetAmount, Bound = bound };
        return reward.SmallestPrize == reward.GreatestPrize
            ? [Worth(reward.GreatestPrize, bound: null)]
            : [Worth(reward.GreatestPrize, "up to"), Worth(reward.SmallestPrize, "from")];
    }

    // Where several symbols will do, neighbours show different ones.
    private static IEnumerable<SymbolValue> ExampleOf(CustomCombinationPayouts.CombinationBase combination)
    {
        var choicesByReel = combination switch
        {
            CustomCombinationPayouts.Combination pattern => pattern._symbols.Select(group => group._s),
            CustomCombinationPayouts.AndCombination both =>
                Enumerable.Repeat(both._leftPart._symbols, both._leftPart._count)
                    .Concat(Enumerable.Repeat(both._rightPart._symbols, both._rightPart._count)),
            _ => [],
        };
        return choicesByReel.Select((choices, reel) => choices[reel % choices.Count]);
    }

    private static List<PaytablePay> Lines(PayoutTable.Source source, int least, int most, Func<int, double> bets,
        bool anywhere, SlotMachineModel model)
    {
        var lines = new List<PaytablePay>();
        for (var count = most; count >= least; count--)
        {
            var coins = bets(count) * model.PaytableModifier * model._currentBetAmount;
            if (coins <= 0)
                continue;
            var above = lines.LastOrDefault();
            if (above?.Count == count + 1 && above.Coins == coins)
                lines[^1] = above with { Count = count };
            else
                lines.Add(new(source, count, count, coins, anywhere));
        }
        return lines;
    }
}
