using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The lily pad on which the help sets a symbol down, with its hint underneath.</summary>
public sealed class HelpStand : Component
{
    public Node _place = null!;
    public Group _scenery = null!;
    public Group _hint = null!;
    public Label _title = null!;
    public Label _description = null!;

    /// <summary>Takes a symbol's words, and a place beside the window's middle.</summary>
    public void Set(Symbol symbol, float x)
    {
        Node.LocalPosition = Node.LocalPosition with { X = x };
        var name = symbol._name.ToUpperInvariant();
        _title.Text = symbol._hintTitle.IsEmpty() ? name : symbol._hintTitle;
        if (symbol._hint.IsEmpty() && symbol._value == SymbolValue.Hi_Wild)
        {
            var wild = name.Contains("WILD") ? name : "WILD " + name;
            _description.Text = wild + " substitutes for other symbols!";
        }
        else
            _description.Text = PaytableWords.Fill(symbol._hint, SlotMachine.instance!._model!);
    }
}
