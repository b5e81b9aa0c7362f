using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Free spins whose number and wild multipliers the player picked at their start.</summary>
public sealed class FreeSpinsWithMultipliers : CustomMechanics
{
    private WildsMultiplier? _wildsMulitiplier;

    public Multipliers _startingOption { get; private set; }

    /// <summary>The options, named after their multipliers.</summary>
    public enum Multipliers
    {
        x2x3x5 = 0,
        x3x5x8 = 1,
        x5x8x10 = 2,
        x8x10x15 = 3,
        x10x15x30 = 4,
        END = 5,
    }

    protected override void Init()
    {
        _wildsMulitiplier = _model.GetCustomMechanics<WildsMultiplier>();
        if (_wildsMulitiplier == null)
            Logger.LogError("No WildsMultiplier found.");
        _model.OnBeforeDetermineBestResultOnPayline += OnBeforeDetermineBestResultOnPayline;
        _model.OnPostProcessSpinResults += OnPostProcessSpinResults;
    }

    public override void LateInit()
    {
        if (_model._brain is { } brain)
            SetContinuousOption(PersistedDataChangeInfoCustomFreeSpinsMultiplier.GetMultipliers<Multipliers>(brain));
    }

    public override void Unload()
    {
        _model.OnBeforeDetermineBestResultOnPayline -= OnBeforeDetermineBestResultOnPayline;
        _model.OnPostProcessSpinResults -= OnPostProcessSpinResults;
    }

    public override string[] Choices => Enum.GetNames<Multipliers>()[..^1];

    public override double PlayAlone(int choice)
    {
        if (_model._spinType == SlotMachineModel.SpinType.Paid && _model._currentSpinResultSummary!._freeSpins > 0)
            SetStartingOption((Multipliers)choice);
        return 0;
    }

    /// <summary>How many free spins an option gives; its multipliers are kept under the same number.</summary>
    public static int FreeSpinsFromMulitplier(Multipliers option) => option switch
    {
        Multipliers.x2x3x5 => 25,
        Multipliers.x3x5x8 => 20,
        Multipliers.x5x8x10 => 15,
        Multipliers.x8x10x15 => 13,
        Multipliers.x10x15x30 => 10,
        _ => 0,
    };

    /// <summary>Starts the free spins of a picked option.</summary>
    public void SetStartingOption(Multipliers option)
    {
        _startingOption = option;
        _model.SetFreeSpins(FreeSpinsFromMulitplier(option));
        SlotMachine.instance.OrNull()?._uiManagerSlotMachine.OrNull()?.SetSpinButtonText(_model._numFreeSpins);
        // Clears the mark of a new pick alone; a later visit still finds the option itself.
        if (_model._brain is { } brain)
            PersistedDataChangeInfoCustomFreeSpinsMultiplier.ResetMultipliers(brain);
    }

    /// <summary>Goes on with an option that was picked before.</summary>
    public void SetContinuousOption(Multipliers option) => _startingOption = option;

    private void OnBeforeDetermineBestResultOnPayline(SymbolSpriteData[][] board, RawSpinResults raw)
    {
        if (_model._IsFreeSpinningOrWonFreeSpins)
            _wildsMulitiplier?.ApplyMultiplier(raw, FreeSpinsFromMulitplier(_startingOption));
    }

    private void OnPostProcessSpinResults(List<PaylineResult> results, SpinResultSummary summary,
        SymbolSpriteData[][] board)
    {
        if (summary._freeSpins <= 0)
            return;
        if (!_model._IsFreeSpinningOrWonFreeSpins)
        {
            // Who leaves before the pick comes back to the first option, not to that of the last time.
            if (_model._evaluation == BoardEvaluation.Played && _model._brain is { } brain)
                PersistedDataChangeInfoCustomFreeSpinsMultiplier.SetMultipliers(brain, Multipliers.x2x3x5);
            return;
        }
        summary._freeSpins = FreeSpinsFromMulitplier(_startingOption);
        if (_model._evaluation == BoardEvaluation.Played)
            Logger.Log($"FreeSpnsWithMultipliers: retrigger : {summary._freeSpins:N0} with {_startingOption}");
    }
}
