using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A window with a title, a text and buttons, whose asker hears exactly one answer.</summary>
public abstract class QuestionDialog<TAnswer> : FullScreenWindow
{
    public TextBoxProxy? _title1;
    public TextBoxProxy? _bodyText;
    public TextBoxProxy? _yesButtonText;
    public TextBoxProxy? _noButtonText;

    private Action<TAnswer>? _dialogClosedCb;

    /// <summary>The answer of a player who closes the dialog without a button.</summary>
    protected abstract TAnswer Dismissal { get; }

    /// <summary>Fills the dialog; the callback hears one answer.</summary>
    public void SetData(string title, string bodyText, Action<TAnswer>? callback)
    {
        _title1?.text = title;
        _bodyText?.text = bodyText;
        _dialogClosedCb = callback;
    }

    [Bindable]
    public override void Hide()
    {
        if (_dialogClosedCb != null)
            Answer(Dismissal);
        else
            base.Hide();
    }

    /// <summary>Tells the asker and closes; not while the dialog comes in, or it would be left standing.</summary>
    protected void Answer(TAnswer answer)
    {
        if (!CanHide(overrideAdvance: true))
            return;
        var asker = _dialogClosedCb;
        _dialogClosedCb = null;
        asker?.Invoke(answer);
        Hide(overrideAdvance: true);
    }
}
