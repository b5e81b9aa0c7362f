using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadingAndErrorDialog
{
    private Action? _onOneButtonPressed;
    private Action? _onTwoButtonPressed1;
    private Action? _onTwoButtonPressed2;

    [Bindable]
    public void OnPress_Ok()
    {
        if (_dialogState is DialogState.Info or DialogState.GenericError)
            OnPress1Button();
        else
            // The offer of a saved game stays on the screen while that loads.
            TakeOneButtonAnswer();
    }

    /// <summary>The single button closes the dialog, and that gives the answer.</summary>
    [Bindable]
    public void OnPress1Button()
    {
        // A click while the dialog still comes in would be answered but leave it standing.
        if (!CanHide(overrideAdvance: true))
            return;
        Brain.instance.AlertButtonClickedEvent(_oneButtonText?.text ?? "");
        Close();
    }

    /// <summary>A left button that closes the dialog, with or without an answer.</summary>
    [Bindable]
    public void OnPress2Button1() => CloseAndAnswer(ref _onTwoButtonPressed1);

    /// <summary>A right button that closes the dialog, with or without an answer.</summary>
    [Bindable]
    public void OnPress2Button2() => CloseAndAnswer(ref _onTwoButtonPressed2);

    /// <summary>The right button: the caller's answer, or another try.</summary>
    [Bindable]
    public void OnPress_Retry()
    {
        if (!IsWaiting || _onTwoButtonPressed2 != null)
        {
            OnPress2Button2();
            return;
        }
        _dialogStartedTime = Time.Now;
        _nextCheckTime = Time.Now + (_dialogState == DialogState.NoInternet ? 5 : 0);
        _errorText?.text = "";
        ShowButtons(two: false, one: false);
    }

    /// <summary>The left button: the caller's answer, or help.</summary>
    [Bindable]
    public void OnPress_GetHelp()
    {
        if (_onTwoButtonPressed1 != null)
            OnPress2Button1();
        else
            OptionsScreen.ShowFaq(_dialogState.ToString(), _internalError);
    }

    private void TakeOneButtonAnswer()
    {
        var answer = _onOneButtonPressed;
        _onOneButtonPressed = null;
        answer?.Invoke();
    }

    private void CloseAndAnswer(ref Action? callback)
    {
        if (!CanHide(overrideAdvance: true))
            return;
        var answer = callback;
        callback = null;
        Close();
        answer?.Invoke();
    }

    private void Close()
    {
        _readyToClose = true;
        if (_shown)
            Hide(overrideAdvance: true);
    }
}
