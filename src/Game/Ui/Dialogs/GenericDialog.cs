using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks yes or no, or tells something with one button.</summary>
public class GenericDialog : QuestionDialog<bool>
{
    public static GenericDialog? instance;

    public Node? _yesButton;
    public Node? _noButton;

    protected override bool Dismissal => false;

    protected override void OnCreated()
    {
        instance = this;
        // It grows in its place, and not out of the button that opened the last window.
        _sExpandFromPosition = null;
        base.OnCreated();
    }

    /// <summary>Fills the dialog. Any way to close it but the yes button answers no.</summary>
    public void SetData(string title, string bodyText, Action<bool>? callback,
        string yesButtonText, string? noButtonText)
    {
        Logger.Log($"GenericDialog.SetData: title='{title}', body='{bodyText}'");
        SetData(title, bodyText, callback);
        _yesButtonText?.text = yesButtonText;
        if (noButtonText.IsNotEmpty())
        {
            _noButtonText?.text = noButtonText;
            return;
        }
        _noButton?.Active = false;
        _yesButton?.LocalPosition = _yesButton.LocalPosition with { X = 0 };
    }

    /// <summary>Answers yes and closes.</summary>
    [Bindable]
    public void YesButtonClicked() => Answer(answer: true);

    /// <summary>Answers no and closes.</summary>
    [Bindable]
    public void NoButtonClicked() => Answer(answer: false);
}
