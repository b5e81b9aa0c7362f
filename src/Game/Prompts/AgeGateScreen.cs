using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Asks for the player's age before the first game. Who is too young may answer once more, and must then wait.
/// </summary>
public sealed partial class AgeGateScreen : FullScreenWindow
{
    private const int VALID_GAME_AGE = 18;
    private const int LOCK_HOURS = 4;

    public static AgeGateScreen? instance;

    /// <summary>The list with its buttons, which gives way to the refusal.</summary>
    public Node _choice = null!;
    public Node _retryScreen = null!;

    /// <summary>Refuses a player who may answer once more.</summary>
    public Node _verifyAgeText = null!;

    /// <summary>Refuses a player who must wait.</summary>
    public Node _retryText = null!;
    public CountdownTimer _timerText = null!;
    public Node _retryButton = null!;

    private bool _alreadyRetried;

    private static PersistedDataLog DeviceLog => DataPersister.instance._log!;

    /// <summary>Refuses the back key and a click beside the window: neither is an answer.</summary>
    public override bool Advance() => !DeviceLog.seenAgeGateScreen || base.Advance();

    /// <summary>Takes the age under the mark as the answer.</summary>
    [Bindable]
    public void AgeSelected()
    {
        if (_currentAge >= VALID_GAME_AGE)
        {
            DeviceLog.seenAgeGateScreen = true;
            DataPersister.instance.SaveData();
            Hide();
        }
        else if (_alreadyRetried)
        {
            // Written at once, or ending the game the hard way would lift the lock.
            DeviceLog.canSelectAgeAgainTime = WallClock.UtcNow.AddHours(LOCK_HOURS);
            DataPersister.instance.SaveData();
            ShowRetryScreenWithTimer();
        }
        else
            ShowRefusal(isShown: true, isLocked: false);
    }

    /// <summary>Goes back to the list, once.</summary>
    [Bindable]
    public void Retry()
    {
        if (_alreadyRetried)
            return;
        _alreadyRetried = true;
        ShowRefusal(isShown: false, isLocked: false);
    }

    /// <summary>Ends the game.</summary>
    [Bindable]
    public void Later() => Device.Current.Quit();

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void OnStart()
    {
        BuildList();
        base.OnStart();
        DoneLoading();
        if (DeviceLog.canSelectAgeAgainTime > WallClock.UtcNow)
            ShowRetryScreenWithTimer();
        else
            Unlock();
    }

    // The timer is set before it shows, or it would tell once more of an earlier lock's end and so lift this one.
    private void ShowRetryScreenWithTimer()
    {
        _timerText.StartTimer(WallClock.UtcNow, DeviceLog.canSelectAgeAgainTime, Unlock);
        ShowRefusal(isShown: true, isLocked: true);
    }

    private void Unlock()
    {
        DeviceLog.canSelectAgeAgainTime = default;
        _alreadyRetried = false;
        ShowRefusal(isShown: false, isLocked: false);
    }

    private void ShowRefusal(bool isShown, bool isLocked)
    {
        _retryScreen.Active = isShown;
        _choice.Active = !isShown;
        _retryButton.Active = !isLocked;
        _verifyAgeText.Active = !isLocked;
        _retryText.Active = isLocked;
    }
}
