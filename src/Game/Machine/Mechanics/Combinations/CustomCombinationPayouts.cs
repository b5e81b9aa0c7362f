/*
 * Gives each combination a row in the payout table and adds a win to a line's results when the
 * combination matches it. The name ties the two steps together: Init puts it in the row, and the
 * payout handler finds the combination by it. Unload stops the handling but leaves the rows in the
 * table.
 */
namespace Quillmarsh.Game;

/// <summary>Pays lines of mixed symbols that the paytable's text can't express.</summary>
public sealed partial class CustomCombinationPayouts : CustomMechanics
{
    public List<Combination> _combinations = [];
    public List<AndCombination> _andCombinations = [];

    /// <summary>The patterns, then the count conditions.</summary>
    public List<CombinationBase> _allCombinations { get; } = [];

    protected override void Init()
    {
        _allCombinations.Clear();
        _allCombinations.AddRange([.. _combinations, .. _andCombinations]);
        var table = _model._spinResolver._payoutTable;
        // A row that already bears the name is kept with its own payouts, so a second Init adds no
        // duplicate.
        foreach (var combination in _allCombinations)
            if (table.GetPayoutForCombination(combination._name) == null)
                table._payOuts.Add(new()
                {
                    _payouts = combination._payouts,
                    _source = PayoutTable.Source.CreateCombination(combination._name, combination.GetWinSymbol()),
                });
        _model.OnProcessPayout += OnProcessPayout;
    }

    public override void Unload() => _model.OnProcessPayout -= OnProcessPayout;

    private void OnProcessPayout(PayoutTable.Entry entry, ProcessPaylineData data)
    {
        // A theme that pays in ways has no lines to match, so it can't have this rule.
        if (IsSeen && _model._themeConfig!._use1024Paylines)
            Logger.LogError("OnProcessPayout not called yet for WTP machines");
        if (Find(entry._source._name) is not { } combination)
            return;
        var result = combination.Match(data, _model, entry);
        if (!result._triggered)
            return;
        // Boards that are merely tried get the win too, but no log entry.
        if (_model._evaluation == BoardEvaluation.Played && _model == SlotMachineModel.Current)
            Logger.Log("Combo match " + combination._name);
        // An AndCombination with counts 2 and 1 passes 3 here.
        var win = _model._spinResolver.NewCombinationWin(data, entry, combination.GetWinCount(),
            result._replacedSymbols);
        win._tag = combination.Tag;
        win._isSpecialCombination = combination._isSpecial;
        data._results.Add(win);
    }

    /// <summary>
    /// The first of equal names wins, so a pattern hides a count condition that shares its name.
    /// </summary>
    private CombinationBase? Find(string name)
    {
        foreach (var combination in _allCombinations)
            if (combination._name == name)
                return combination;
        return null;
    }
}
