using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks yes or no, or tells something with one button.</summary>
public class GenericDialog : FullScreenWindow
{
    public static GenericDialog? instance;

    public TextBoxProxy? _title1;
    public TextBoxProxy? _bodyText;
    public TextBoxProxy? _yesButtonText;
    public TextBoxProxy? _noButtonText;
    public Node? _yesButton;
    public Node? _noButton;

    private Action<bool>? _dialogClosedCb;

    protected override void OnCreated()
    {
        instance = this;
        _sExpandFromPosition = null;
        base.OnCreated();
    }

    protected override void OnStart()
    {
        base.OnStart();
        DoneLoading();
    }

    /// <summary>Fills the dialog. Any way to close it but the yes button answers no.</summary>
    public void SetData(string title, string bodyText, Action<bool>? callback, string yesButtonText, string? noButtonText)
    {
        Logger.Log($"GenericDialog.SetData: title='{title}', body='{bodyText}'");
        _dialogClosedCb = callback;
        _title1?.text = title;
        _bodyText?.text = bodyText;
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
    public void YesButtonClicked() => Answer(true);

    /// <summary>Answers no and closes.</summary>
    [Bindable]
    public void NoButtonClicked() => Answer(false);

    [Bindable]
    public override void Hide()
    {
        if (_dialogClosedCb != null)
            NoButtonClicked();
        else
            base.Hide();
    }

    // A click while the dialog still comes in would be answered but leave it standing.
    private void Answer(bool yes)
    {
        if (!CanHide(true))
            return;
        var answer = _dialogClosedCb;
        _dialogClosedCb = null;
        answer?.Invoke(yes);
        Hide(true);
    }
}
