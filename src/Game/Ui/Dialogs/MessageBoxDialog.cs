using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks something and answers with the name of the pressed button, or "cancel".</summary>
public class MessageBoxDialog : QuestionDialog<string>
{
    protected override string Dismissal => "cancel";

    /// <summary>Answers with that name and closes.</summary>
    [Bindable]
    public void ButtonClicked(string buttonId) => Answer(buttonId);
}
