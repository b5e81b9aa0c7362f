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
            TakeOneButtonAnswer();
    }

    [Bindable]
    public void OnPress1Button()
    {
        // A click while the dialog still comes in would be answered but leave it standing.
        if (CanHide(true))
            Close();
    }

    /// <summary>The right button: the caller's answer, or another try.</summary>
    [Bindable]
    public void OnPress_Retry()
    {
        if (Answer(ref _onTwoButtonPressed2))
            return;
        if (!IsWaiting)
        {
            Close();
            return;
        }
        (_dialogStartedTime, _nextCheckTime) = (Time.Now, Time.Now + (_dialogState == DialogState.NoInternet ? 5 : 0));
        _errorText?.text = "";
        ShowButtons(false, false);
    }

    /// <summary>The left button: the caller's answer, or help.</summary>
    [Bindable]
    public void OnPress_GetHelp()
    {
        if (!Answer(ref _onTwoButtonPressed1))
            OptionsScreen.ShowFaq(_dialogState.ToString(), _internalError);
    }

    private void TakeOneButtonAnswer()
    {
        var answer = _onOneButtonPressed;
        _onOneButtonPressed = null;
        answer?.Invoke();
    }

    private bool Answer(ref Action? callback)
    {
        if (callback is not { } answer)
            return false;
        if (!CanHide(true))
            return true;
        callback = null;
        Close();
        answer();
        return true;
    }

    private void Close()
    {
        _readyToClose = true;
        if (_shown)
            Hide(true);
    }
}
