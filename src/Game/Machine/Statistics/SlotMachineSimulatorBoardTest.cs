namespace Quillmarsh.Game;

/// <summary>A board that a theme's designer keeps with what it has to pay.</summary>
public sealed class SlotMachineSimulatorBoardTest
{
    public SymbolArray[] _board = [];
    public double _payOut;
    public double _betAmount;
    public string _userNotes = "";

    public SlotMachineSimulatorBoardTest()
    {
    }

    public SlotMachineSimulatorBoardTest(SymbolSpriteData[][] board, double payOut, double betAmount, string userNotes)
    {
        _board = Array.ConvertAll(board,
            reel => new SymbolArray { s = Array.ConvertAll(reel, cell => cell._symbolValue) });
        _payOut = payOut;
        _betAmount = betAmount;
        _userNotes = userNotes;
    }
}
