/*
 * Builds a win's log line from its stored fields and, if it has one, its working record, without
 * changing either.
 */
using System.Globalization;
using System.Text;

namespace Quillmarsh.Game;

public sealed partial class PaylineResult
{
    public override string ToString() => ToFancyString();

    /// <summary>The win in one line, for logs.</summary>
    public string ToFancyString()
    {
        var text = new StringBuilder();
        text.Append(_isGroupMatch ? $"[{_groupName}] pays " : $"{_count}x[{_symbol}] pays ");
        // Invariant culture gives the same text on every machine: 1234.5 becomes 1,234.50.
        text.Append(_storedPayOut.ToString("N2", CultureInfo.InvariantCulture));
        text.Append($" tag = {_tag} x{_multiplier} ");
        if (_processPaylineData is { } data)
        {
            text.Append($" {Join(data._symbols)} ");
            // Only a payline has drawn symbols in a row; ways and islands work on a board.
            if (data._algo == SlotMachineSpinResolverModel.ProcessAlgorithm.PayLines)
                text.Append($" os={Join(data._originalSymbols)}");
        }
        return text.ToString();
    }

    private static string Join(SymbolValue[] symbols) => $"[{string.Join(", ", symbols)}]";
}
