using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks something and answers with the name of the pressed button, or "cancel".</summary>
public class MessageBoxDialog : QuestionDialog<string>
{
    /// <summary>The coins that a yes costs.</summary>
    public Label? _amountText;

    protected override string Dismissal => "cancel";

    /// <summary>Answers with the button's name and closes.</summary>
    [Bindable]
    public void ButtonClicked(string buttonId) => Answer(buttonId);
}
