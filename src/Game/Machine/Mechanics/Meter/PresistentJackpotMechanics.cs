namespace Quillmarsh.Game;

/// <summary>
/// A meter that climbs with every paid spin that shows one of some symbols, and pays a share of the bets when it is
/// full.
/// </summary>
public sealed class PresistentJackpotMechanics : CustomMechanics
{
    private const double BETS_AT_START = 8;

    public List<SymbolValue> _trackedSymbols = [];

    /// <summary>
    /// A tracked symbol; <paramref name="_row"/> is its reel and <paramref name="_col"/> its row there.
    /// </summary>
    public readonly record struct SymbolPosition(int _row, int _col, SymbolValue _symbolValue);

    /// <summary>The last spin has found the meter full. It stays full until <see cref="UseNextJackpot"/>.</summary>
    public bool _triggered { get; private set; }

    /// <summary>The tracked symbols of the last spin, if it counted.</summary>
    public List<SymbolPosition> _symbolPositions { get; } = [];

    /// <summary>The theme's meter, looked up each time, since the player's record may be replaced.</summary>
    public PresistentJackpotModel.Data _data
    {
        get
        {
            var data = PresistentJackpotModel.GetJackpotData();
            if (data._jackpotValue == 0)
            {
                data._jackpotValue = SmallestStart;
                data._prevJackpotValue = data._jackpotValue;
            }
            return data;
        }
    }

    /// <summary>How full the meter is, from 0 to 1; more when it has gone on counting while full.</summary>
    public float _percent => _data._triggerCount / (float)_data._maxTriggerCount;

    /// <summary>The steps of a new meter.</summary>
    public int Goal { get; } = PresistentJackpotModel.GOAL;

    /// <summary>What a full meter pays now.</summary>
    public double Prize => Math.Round(_data._jackpotValue);

    private double SmallestStart => _model.GetBetAmountForIndex(0) * BETS_AT_START;

    protected override void Init()
    {
        _triggered = false;
        _symbolPositions.Clear();
        _model.OnSpinReels += OnSpinReels;
        PresistentJackpotModel._currentTheme = _model._themeConfig!._id;
        // A model that runs alone brings a record of its own, which is there already.
        if (_model._brain == null)
            PresistentJackpotModel.OnPersistedDataLoaded(_model._data);
        else
            DataPersister.instance.AddOnDataLoadedCallback(PresistentJackpotModel.OnPersistedDataLoaded);
    }

    public override void Unload()
    {
        _model.OnSpinReels -= OnSpinReels;
        DataPersister.Existing?.RemoveOnDataLoadedCallback(PresistentJackpotModel.OnPersistedDataLoaded);
    }

    public override double PlayAlone(int choice)
    {
        if (!_triggered)
            return 0;
        var prize = Prize;
        UseNextJackpot();
        return prize;
    }

    /// <summary>Empties a meter that has been paid; the next one starts from the mean bet that filled it.</summary>
    public void UseNextJackpot()
    {
        var data = _data;
        data._prevJackpotValue = data._jackpotValue;
        data._prevNumSpins = data._numSpins;
        data._prevTotalAmount = data._totalAmount;
        data._jackpotValue = data._numSpins > 0
            ? Math.Round(data._totalAmount / data._numSpins * BETS_AT_START)
            : SmallestStart;
        data._triggerCount = 0;
        data._maxTriggerCount = Goal;
        data._numSpins = 0;
        data._totalAmount = 0;
        _triggered = false;
        PresistentJackpotModel.Flush();
    }

    private void OnSpinReels()
    {
        _triggered = false;
        _symbolPositions.Clear();
        if (_model._IsFreeSpinningOrWonFreeSpins)
            return;
        var data = _data;
        PresistentJackpotModel.TrackSpin(_model._lastBetAmount);
        var board = _model._symbolCollectionManagerModel._finalBoard;
        for (var reel = 0; reel < board.Length; reel++)
            for (var row = 0; row < board[reel].Length; row++)
                if (_trackedSymbols.Contains(board[reel][row]._symbolValue))
                    _symbolPositions.Add(new(reel, row, board[reel][row]._symbolValue));
        if (_symbolPositions.Count > 0)
            PresistentJackpotModel.TrackTrigger(increment: 1);
        _triggered = data._triggerCount >= data._maxTriggerCount;
        PresistentJackpotModel.Flush();
    }
}
