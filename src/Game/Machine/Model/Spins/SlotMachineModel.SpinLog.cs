using System.Globalization;
using System.Text;

namespace Quillmarsh.Game;

/// <summary>A line-by-line account of the current spin.</summary>
public sealed partial class SlotMachineModel
{
    private const int NameWidth = 13;

    private readonly StringBuilder _spinLogger = new();

    public void LogAction(string msg) => _spinLogger.Append(msg).Append('\n');

    public void LogActionFormat(string fmt, params ReadOnlySpan<object?> args) =>
        _spinLogger.AppendFormat(CultureInfo.InvariantCulture, fmt, args).Append('\n');

    public void SpinLoggerReset() => _spinLogger.Clear();

    public string SpinLoggerRead() => _spinLogger.ToString();

    /// <summary>
    /// Shows where the luck of outcomes stands by drawing a number from it.
    /// <see cref="TryBoard"/> draws one in the same place.
    /// </summary>
    public void LogSecureRandomTest(string descr) => LogActionFormat("{0}: {1}", descr, SecureRnd.Range(0, 100));

    public string FinalBoardToString() => BoardToString(_symbolCollectionManagerModel._finalBoard);

    /// <summary>A board as text, one line for each reel.</summary>
    public static string BoardToString(SymbolSpriteData[][]? board)
    {
        if (board == null)
            return "null";
        var text = new StringBuilder().Append('-', 32).Append('\n');
        foreach (var reel in board)
        {
            foreach (var cell in reel)
            {
                string name = cell._symbolValue.ToString();
                text.Append(name).Append(' ', Math.Max(NameWidth - name.Length, 1));
            }
            text.Append('\n');
        }
        return text.Append('-', 32).ToString();
    }
}
