using System.Text.RegularExpressions;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Scripted wins for new players: counts spins until one is due.</summary>
public sealed partial class SymbolCollectionManagerModel
{
    // in the order in which the text names the types
    private readonly List<(ForcedWinType Type, List<ForcedWin> Wins)> _forcedWins = [];

    /// <summary>Some scripted wins were still to come for this player at some time.</summary>
    public bool _usingForcedWins;

    /// <summary>This spin's board has been chosen already.</summary>
    public bool _forcedWin;

    /// <summary>What the spin's summary says about the choice.</summary>
    public string? _forcedResult;

    public void SetupForcedWins(TuningData tuning) => SetupForcedWins(tuning.forceResults);

    /// <summary>Reads the scripted wins anew: triples of kind, lifetime objective and longest wait in spins.</summary>
    public void SetupForcedWins(string? forceResults)
    {
        var model = _slotMachineModel;
        model._onSlotMachineSpin -= GotSpin;
        model._onSlotMachineWinRegular -= GotRegularWin;
        model._onBonusGamePlayed -= GotBonusGame;
        model._onSlotMachineWinScatter -= GotScatterMatch;
        model._onSlotMachineWinBig -= GotBigWin;
        _forcedWins.Clear();
        foreach (Match match in TriplePattern.Matches(forceResults ?? ""))
        {
            if (!int.TryParse(match.Groups[1].Value, out int type)
                || !int.TryParse(match.Groups[2].Value, out int objective)
                || !int.TryParse(match.Groups[3].Value, out int maxSpins))
                continue;
            var win = new ForcedWin(type, objective, maxSpins, spinsSinceWin: 0);
            if (WinsOf(win._type) is { } wins)
                wins.Add(win);
            else
                _forcedWins.Add((win._type, [win]));
        }
        // each kind's wins are heard of only while the player lacks some of them
        if (AddForcedWins(model._data.bonusGamesPlayed, ForcedWinType.Bonus))
            model._onBonusGamePlayed += GotBonusGame;
        if (AddForcedWins(model._data.scatterMatches, ForcedWinType.Scatter))
            model._onSlotMachineWinScatter += GotScatterMatch;
        if (AddForcedWins(model._data.bigWins, ForcedWinType.BigWin))
            model._onSlotMachineWinBig += GotBigWin;
        if (AddForcedWins(model._data.wins, ForcedWinType.Win))
            model._onSlotMachineWinRegular += GotRegularWin;
        if (_usingForcedWins)
            model._onSlotMachineSpin += GotSpin;
    }

    /// <summary>Drops the objectives that the player has reached; true when one is left.</summary>
    public bool AddForcedWins(int currentObjectiveCount, ForcedWinType forcedWinType)
    {
        if (WinsOf(forcedWinType) is not { } wins)
            return false;
        int firstOpen = wins.FindIndex(win => win.IsActiveForObjectiveCount(currentObjectiveCount));
        wins.RemoveRange(0, firstOpen >= 0 ? firstOpen : wins.Count);
        if (wins.Count == 0)
        {
            Forget(forcedWinType);
            return false;
        }
        _usingForcedWins = true;
        Logger.LogDetail($"forced win active: {forcedWinType}, num spins: {wins[0]._maxSpins}");
        return true;
    }

    /// <summary>Counts a spin and forces the first win that is due and that this machine can give.</summary>
    public void GotSpin(int cnt)
    {
        if (!_slotMachineModel.MaySteerOutcome)
            return;
        foreach (var (type, wins) in _forcedWins)
        {
            bool isDue = wins[0].AddSpin();
            if (isDue && _slotMachineModel.GetForcedWinForTheme(new(type))._toWin != ForcedWinType.None)
            {
                ForceWin(type, denyThisWinType: false, forceOverride: true);
                break;
            }
        }
        if (_forcedWins.Count == 0)
            _slotMachineModel._onSlotMachineSpin -= GotSpin;
    }

    public void GotBigWin(int cnt) => GotForcedWinObjective(ForcedWinType.BigWin, cnt);

    public void GotRegularWin(int cnt) => GotForcedWinObjective(ForcedWinType.Win, cnt);

    public void GotScatterMatch(int cnt) => GotForcedWinObjective(ForcedWinType.Scatter, cnt);

    public void GotBonusGame(int cnt) => GotForcedWinObjective(ForcedWinType.Bonus, cnt);

    /// <summary>A win of a counted kind came, forced or not: the wait starts anew.</summary>
    public void GotForcedWinObjective(ForcedWinType forcedWinType, int cnt)
    {
        Logger.LogDetail($"GotForcedWinObjective: {forcedWinType} x {cnt}");
        if (WinsOf(forcedWinType) is not { } wins)
        {
            Logger.LogError("GotForcedWinObjective: not looking for this forced win type: " + forcedWinType);
            return;
        }
        if (wins[0].IsActiveForObjectiveCount(cnt))
        {
            Logger.LogDetail($"GotForcedWinObjective: got {cnt} / {wins[0]._objectiveCount} wins, "
                + "so resetting spins since win to 0");
            wins[0]._spinsSinceWin = 0;
            return;
        }
        wins.RemoveAt(0);
        if (wins.Count > 0)
        {
            Logger.LogDetail("GotForcedWinObjective: still need more forced wins: " + wins.Count);
            return;
        }
        Logger.LogDetail("GotForcedWinObjective: done with this forced win");
        Forget(forcedWinType);
        switch (forcedWinType)
        {
            case ForcedWinType.BigWin:
                _slotMachineModel._onSlotMachineWinBig -= GotBigWin;
                break;
            case ForcedWinType.Win:
                _slotMachineModel._onSlotMachineWinRegular -= GotRegularWin;
                break;
            case ForcedWinType.Scatter:
                _slotMachineModel._onSlotMachineWinScatter -= GotScatterMatch;
                break;
            case ForcedWinType.Bonus:
                _slotMachineModel._onBonusGamePlayed -= GotBonusGame;
                break;
        }
    }

    private List<ForcedWin>? WinsOf(ForcedWinType type) => _forcedWins.Find(entry => entry.Type == type).Wins;

    private void Forget(ForcedWinType type) => _forcedWins.RemoveAll(entry => entry.Type == type);

    [GeneratedRegex(@"(\d+)[,\s]*(\d+)[,\s]*(\d+)")]
    private static partial Regex TriplePattern { get; }
}
