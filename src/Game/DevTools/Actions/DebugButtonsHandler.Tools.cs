using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugButtonsHandler
{
    /// <summary>Starts the console if it does not run, and puts its address on the clipboard.</summary>
    [Bindable]
    public void SetupRemoteConsole()
    {
        Brain.instance.StartRoutine(Brain.instance.SetupRemoteConsole(delay: 0));
        SetRemoteConsoleText();
        if (RemoteConsole.instance.OrNull()?.Address is not { } address)
            return;
        Device.Current.Clipboard = address;
        Logger.Log("The console's address is on the clipboard and in the terminal.");
    }

    [Bindable]
    public void ShowDebugUI() => OpenView<DebugUI>(Assets.TryLoad<Template>("DebugUI"));

    [Bindable]
    public void ToggleFrameDiagnostics() => Switch<FrameDiagnostics>("frame-diagnostics");

    [Bindable]
    public void ToggleSoundLog() => Switch<AudioPlayerDebug>("sound-probe");

    /// <summary>Has reminders come within a minute.</summary>
    [Bindable]
    public void TestLocalNotifs()
    {
        BrainForPausing._testNotifs = true;
        Hide();
    }

    /// <summary>Registers for notifications anew and asks the question that players are spared.</summary>
    [Bindable]
    public void AskForPush()
    {
        IncentivizedPush.GotTuningData();
        Brain.instance.StartRoutine(IncentivizedPush.ShowIncentivizedPushWindowCor());
        Hide();
    }

    /// <summary>Makes this a player's device for the rest of the run.</summary>
    [Bindable]
    public void DisableAdmin()
    {
        Node.Active = false;
        DataPersister.IsAdmin = false;
        OptionsScreen._allowAdmin = false;
        RemoteConsole.instance.Destroy();
    }

    /// <summary>
    /// Would force an out-of-sync error ("OOS"), but the game has none. Its log calls that flow "PDCV".
    /// </summary>
    [Bindable]
    public void OnPDCVButtonPressed() =>
        Logger.LogWarning("OptionsScreen.OnPDCVButtonPressed: PDCV flow is disabled, so nothing to do.");

    /// <summary>Throws, to try whether the crash's log reaches the server.</summary>
    [Bindable]
    public void ForceCrash() => throw new InvalidOperationException("A developer has forced this crash.");

    [Bindable]
    public void ToggleDynamicTuningMsg() => Logger.Log("Dynamic tuning has no messages to show.");

    private void SetRemoteConsoleText()
    {
        if (RemoteConsole.instance.OrNull()?.Address is { } address)
            _buttons?._remoteConsole?._text.text = $"{RemoteConsole.NAME}:\n{address["http://".Length..]}";
    }
}
