namespace Quillmarsh.Game;

public sealed partial class PaylineResult
{
    // only wins of trial boards have these: their arrays of positions, used for one board after the other
    private ArrayShelf? _reelShelf, _rowShelf;

    internal static PaylineResult ForReuse(SlotMachineModel model) =>
        new(model) { _reelShelf = new(), _rowShelf = new() };

    internal void Clear()
    {
        _storedPayOut = 0;
        _awardPayoutOnly = false;
        _paylineId = 0;
        _multiplier = 1;
        _isSpecialCombination = false;
        _tag = "";
        _processPaylineData = null;
        _realSymbolPositions.Clear();
        foreach (var reel in _positionsByReel)
            reel.Clear();
    }
}
