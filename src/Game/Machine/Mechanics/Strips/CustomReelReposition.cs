namespace Quillmarsh.Game;

/// <summary>In free spins, turns every reel that shows a certain symbol to one stop of its strip.</summary>
public sealed class CustomReelReposition : CustomMechanics
{
    /// <summary>The symbol that makes its reel turn.</summary>
    public SymbolValue _replaceValue;

    /// <summary>The strip position of the cell just above the window.</summary>
    public int _newReelPosition;

    protected override void Init() => _model.OnAfterFinalBoardGeneration += Reposition;

    public override void Unload() => _model.OnAfterFinalBoardGeneration -= Reposition;

    private void Reposition()
    {
        if (!_model._IsFreeSpinningOrWonFreeSpins)
            return;
        var boards = _model._symbolCollectionManagerModel;
        for (int reel = 0; reel < boards._finalBoard.Length; reel++)
            if (Shows(boards._finalBoard[reel]))
                boards.SetReelPositionAndGenerateFinalBoardSymbols(reel, _newReelPosition);
    }

    private bool Shows(SymbolSpriteData[] reel)
    {
        foreach (var cell in reel)
            if (cell._symbolValue == _replaceValue)
                return true;
        return false;
    }
}
