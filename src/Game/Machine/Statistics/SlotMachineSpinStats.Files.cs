using System.Globalization;
using System.Text;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinStats
{
    /// <summary>Where the current block's table of that name belongs.</summary>
    public string GetFileName(string name) =>
        Path.Combine(Device.Current.DataFolder, $"{name}_{_currentFileNumber}.csv");

    /// <summary>Receives each table of a closed block with its name; nothing is kept while nobody listens.</summary>
    public event Action<string, string>? OnTable;

    private void CloseBlock()
    {
        WriteToFile("symbols", Table(_sawSymbolPerReel, numbered: true));
        WriteToFile("spins", Table(_payoutsFreeSpinsAndBonusGames, numbered: false));
        WriteToFile("hits", Table(_perSymbolPayoutHits, numbered: true));
        Logger.Log("free spins: " + _totalFreeSpins);
        Logger.Log("bonus games: " + _totalBonusGames);
        Reset();
        _currentFileNumber++;
        _currentSpinNumber = 0;
    }

    // The listener decides whether a file is written.
    private void WriteToFile(string name, string data) => OnTable?.Invoke(name, data);

    private static string Table<T>(T[,] cells, bool numbered)
    {
        var text = new StringBuilder();
        for (int row = 0; row < cells.GetLength(0); row++)
        {
            if (numbered)
                text.Append(row + 1).Append(',');
            for (int column = 0; column < cells.GetLength(1); column++)
                text.Append(column == 0 ? "" : ",")
                    .Append(Convert.ToString(cells[row, column], CultureInfo.InvariantCulture));
            text.Append('\n');
        }
        return text.ToString();
    }
}
