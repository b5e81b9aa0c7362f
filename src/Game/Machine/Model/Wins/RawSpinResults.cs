using System.Text;

namespace Quillmarsh.Game;

/// <summary>All candidate wins of one board, before the best of each payline is chosen.</summary>
public sealed class RawSpinResults
{
    public List<PaylineResult> _scatter = [];

    /// <summary>Each payline's candidates; lines without any have an empty list.</summary>
    public List<List<PaylineResult>> _paylines = [];

    public override string ToString()
    {
        var text = new StringBuilder("Scatter\n");
        foreach (var win in _scatter)
            text.Append(win).Append('\n');
        text.Append("Normal\n");
        foreach (var line in _paylines)
            foreach (var win in line)
                text.Append(win).Append('\n');
        return text.ToString();
    }
}
