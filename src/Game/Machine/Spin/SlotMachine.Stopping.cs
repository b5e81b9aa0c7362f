/*
 * Brings a spin to its end, early through DoQuickStop or reel by reel through ReelHasStopped, and
 * clears what it left on the screen. StartSpin sets the reel counter and resets the flags used
 * here, so a quick stop takes effect once per spin. The last reel to rest starts
 * ReelsHaveStoppedCor.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    private bool _isStopping;
    private bool _shouldStopAfterStart;
    private bool _stoppedAnimatingSymbols;

    private static bool IsCoinLoopRunning => SpewManager.instance.OrNull()?._coinsLoopRunning == true;

    /// <summary>Stops the running spin as soon as possible.</summary>
    public void DoQuickStop()
    {
        if (_isStopping)
            return;
        if (_isStarting)
        {
            // The reels do not turn yet; StartSpin calls this method again once they do, if force
            // stop is allowed then.
            _shouldStopAfterStart = true;
            return;
        }
        if (ReelSpinManager.instance.OrNull() is not { } reels || !reels.CanQuickStop())
            return;
        _isStopping = true;
        Logger.LogDetail("stopping all slot machine coroutines");
        StopAllRoutines();
        // A routine ended by the call above runs no further, so it can't reset this flag itself.
        _processOutOfCoinsEventRunning = false;
        _didQuickStop = reels.QuickStop();
        if (_didQuickStop)
            SetAutoSpin(false);
        FadeSpinSound(0.5f);
    }

    /// <summary>A reel has come to rest.</summary>
    public void ReelHasStopped(int reelId)
    {
        // Counted before the events, so with five reels the fifth call reaches zero, raises both
        // events and only then starts the end of the spin.
        _numReelsSpinning--;
        OnReelStop.Raise(reelId);
        OnReelStopLate.Raise(reelId);
        if (_numReelsSpinning == 0)
            StartRoutine(ReelsHaveStoppedCor());
    }

    /// <summary>Clears what the last spin has left on the screen.</summary>
    public void ResetSymbolsAndPaylineForSpin()
    {
        PaylineController.instance.OrNull()?.Hide();
        OnResetForSpin.Raise();
        StopCountUp();
        OffScreenCameras.instance.OrNull()?.ResetForSpin();
    }

    /// <summary>Lets all balances jump to where they count to.</summary>
    public void StopCountUp()
    {
        CreditBalance.instanceLastWin.OrNull()?.StopCreditsAnimation();
        CreditBalance.instanceTotalCredits.OrNull()?.StopCreditsAnimation();
        CreditBalance.instanceFreeSpin.OrNull()?.StopCreditsAnimation();
        SpewManager.instance.OrNull()?.StopCoinsLoop();
        UiManagerBrisbow.instance.OrNull()?.AnimateCredits(false, force: true);
    }

    /// <summary>One of the balances still counts.</summary>
    public static bool IsCountingUp() =>
        CreditBalance.instanceLastWin.OrNull()?._uiIsUpdating == true
        || CreditBalance.instanceTotalCredits.OrNull()?._uiIsUpdating == true
        || CreditBalance.instanceFreeSpin.OrNull()?._uiIsUpdating == true;

    /// <summary>Ends whatever is shown of the last spin, once for each spin.</summary>
    public void StopTest()
    {
        if (_stoppedAnimatingSymbols)
            return;
        _stoppedAnimatingSymbols = true;
        ResetSymbolsAndPaylineForSpin();
        _isHandlingEndOfSpin = false;
        // Comes last and also ends routines that wait on the last spin; StartSpin clears
        // _stoppedAnimatingSymbols, which lets this method work again.
        StopAllRoutines();
    }

    private void FadeSpinSound(float time)
    {
        if (_reelSpinSound.Exists() && _reelSpinSound.Clip != null)
            AudioPlayer.instance.OrNull()?.FadeAudioSource(_reelSpinSound, time, finalVolume: 0);
        // Forgotten even if nothing could be faded, so a second call does nothing.
        _reelSpinSound = null;
    }
}
