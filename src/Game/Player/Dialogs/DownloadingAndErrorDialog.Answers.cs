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
        TakeOneButtonAnswer();
        if (_dialogState is DialogState.Info or DialogState.GenericError)
            Close();
    }

    [Bindable]
    public void OnPress1Button()
    {
        TakeOneButtonAnswer();
        Close();
    }

    /// <summary>The right button: the caller's answer, or another try.</summary>
    [Bindable]
    public void OnPress_Retry()
    {
        if (Answer(ref _onTwoButtonPressed2))
            return;
        _nextCheckTime = Time.Now + 5;
        SetDialogState(_dialogState, _internalError, _onOneButtonPressed, null, _mainText?.text, _title?.text, _stillShowTopBar, null, null, null, null);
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
        callback = null;
        answer();
        Close();
        return true;
    }

    private void Close()
    {
        _readyToClose = true;
        Hide(true);
    }
}
