namespace Quillmarsh.Game;

/// <summary>Gives free spins by a table of the theme: so many for so many scatters.</summary>
public sealed class CustomFreeSpins : CustomMechanics
{
    /// <summary>While free spins run, a new win gives as many as are left.</summary>
    public bool _doubleAmountDuringFreeSpins;

    public int _on2Amount;
    public int _on3Amount = 10;
    public int _on4Amount = 25;
    public int _on5Amount = 100;
    public int _on6Amount = 100;
    public int _on7Amount = 100;
    public int _on8Amount = 100;
    public int _on9Amount = 100;
    public int _on10Amount = 100;

    /// <summary>While free spins run, a new win gives <see cref="_retriggerMod"/> more.</summary>
    public bool _useRetriggerMod;
    public int _retriggerMod;

    /// <summary>An amount of 0 takes away the spins that the scatters would give.</summary>
    public bool _overwriteZero;

    /// <summary>The table decided the award of the spin.</summary>
    public bool _triggered { get; private set; }

    protected override void Init()
    {
        _triggered = false;
        _model.OnPostProcessSpinResults += OnPostProcessSpinResults;
    }

    public override void Unload() => _model.OnPostProcessSpinResults -= OnPostProcessSpinResults;

    private void OnPostProcessSpinResults(List<PaylineResult> results, SpinResultSummary summary,
        SymbolSpriteData[][] board)
    {
        if (IsSeen)
            _triggered = false;
        if (summary._freeSpins <= 0)
            return;
        int scatters = summary._freeSpinsPaylines.Count > 0 ? summary._freeSpinsPaylines[0]._count : 0;
        int amount = AmountFor(scatters);
        if (_model._IsFreeSpinningOrWonFreeSpins)
        {
            if (_doubleAmountDuringFreeSpins && _model._numFreeSpins > 0)
                amount = _model._numFreeSpins;
            if (_useRetriggerMod)
                amount += _retriggerMod;
        }
        if (amount <= 0 && !_overwriteZero)
            return;
        summary._freeSpins = Math.Max(amount, 0);
        if (IsSeen)
            _triggered = true;
    }

    private int AmountFor(int scatters) => scatters switch
    {
        2 => _on2Amount,
        3 => _on3Amount,
        4 => _on4Amount,
        5 => _on5Amount,
        6 => _on6Amount,
        7 => _on7Amount,
        8 => _on8Amount,
        9 => _on9Amount,
        10 => _on10Amount,
        _ => 0,
    };
}
