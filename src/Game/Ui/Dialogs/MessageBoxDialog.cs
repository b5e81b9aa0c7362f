using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks something and answers with the name of the pressed button, or "cancel".</summary>
public class MessageBoxDialog : FullScreenWindow
{
    public TextBoxProxy? _title1;
    public TextBoxProxy? _bodyText;
    public TextBoxProxy? _yesButtonText;
    public TextBoxProxy? _noButtonText;

    private Action<string>? _dialogClosedCb;

    protected override void OnStart()
    {
        base.OnStart();
        DoneLoading();
    }

    /// <summary>Fills the dialog; the callback hears one answer.</summary>
    public void SetData(string title, string bodyText, Action<string>? callback)
    {
        _title1?.text = title;
        _bodyText?.text = bodyText;
        _dialogClosedCb = callback;
    }

    /// <summary>Answers with that name and closes.</summary>
    [Bindable]
    public void ButtonClicked(string buttonId)
    {
        if (!CanHide(true))
            return;
        var answer = _dialogClosedCb;
        _dialogClosedCb = null;
        answer?.Invoke(buttonId);
        Hide(true);
    }

    [Bindable]
    public override void Hide()
    {
        if (_dialogClosedCb != null)
            ButtonClicked("cancel");
        else
            base.Hide();
    }
}
