using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A theme's model that plays without a screen or a player: for tools, measurements and tests.</summary>
public sealed class LoneMachine
{
    private const double Bet = 1000;

    public SlotMachineModel Model { get; }

    /// <summary>What the theme lets a player pick.</summary>
    public string[] Choices => [.. Model._customMechanics.SelectMany(rule => rule.Choices)];

    /// <summary>Which of <see cref="Choices"/> is picked every time.</summary>
    public int Choice { get; set; }

    /// <summary>What the last spin's bonus game paid, in bets.</summary>
    public double BonusGameWin => (Model._currentSpinResultSummary?._bonusGame?.Total ?? 0) / Bet;

    /// <summary>Sets a theme up, with or without its own rules.</summary>
    public LoneMachine(SlotMachineThemeConfig theme, bool withMechanics, int seed)
    {
        Model = new SlotMachineModel();
        Model.Seed(seed);
        Model._data.numCoins = Bet;
        Model.SetupForTheme(theme);
        Model._symbolCollectionManagerModel.LoadSymbols(theme._symbols);
        Model._betAmounts = [Bet];
        Model._lastBetAmount = Bet;
        if (withMechanics)
            Model.CustomMechanicsLoad();
    }

    /// <summary>The theme of that id as content describes it; null when there is none.</summary>
    public static SlotMachineThemeConfig? FindTheme(string id)
    {
        // A bonus game's template names them, though nothing is drawn.
        Layers.Define();
        return Assets.TryLoad<Template>($"{id.ToLowerInvariant()}/theme")?.Get<SlotMachineThemeConfig>();
    }

    /// <summary>Plays one spin as the machine on screen would and tells what it paid, in bets.</summary>
    public double Spin()
    {
        Model.InitSpin();
        Model.DisableFreeSpinMode();
        var spinType = Model.PayCreditsToSpin();
        // what earlier spins won doesn't pile up
        if (spinType == SlotMachineModel.SpinType.Paid)
            Model._data.numCoins = 0;
        double before = Model._data.numCoins;
        Model.IncrementSpinCounter();
        Model.GenerateAndApplyFinalBoard();
        PlayFeatures();
        Model.EnableFreeSpinMode();
        Model.RunOnEndOfSpin();
        return (Model._data.numCoins - before) / Bet;
    }

    /// <summary>Free spins are still to be played before the next bet.</summary>
    public bool HasFreeSpins => Model._numFreeSpins + Model._numSpecialSpins > 0;

    private void PlayFeatures()
    {
        foreach (var rule in Model._customMechanics)
        {
            var coins = rule.PlayAlone(Choice);
            Model._data.numCoins += coins;
        }
    }
}
