using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Whether and when the machine spins on by itself: after every spin, and whenever the controls come back.
public sealed partial class SlotMachine
{
    /// <summary>Lets the machine spin on by itself, at once if it stands, or no longer.</summary>
    public void SetAutoSpin(bool status)
    {
        _isAutoSpinning = status;
        if (!_isFreeSpinningOrWonFreeSpins)
            _uiManagerSlotMachine.OrNull()?.SetSpinSubText(GetSpinButtonSubText());
        _uiManagerSlotMachine.OrNull()?.ShowSpinLook();
        if (!status)
            return;
        _didQuickStop = false;
        if (!_isSpinning)
            TrySpinAgain();
    }

    /// <summary>Spins on after half a second, if anything asks for it.</summary>
    public void SpinAgain()
    {
        if (Node.ActiveInTree)
            StartRoutine(SpinAgainWithDelayCor(0.5f));
    }

    // While the machine plays by itself, nobody touches anything that would keep the screen on.
    protected override void OnLateUpdate() =>
        Device.Current.KeepsAwake = _themeLoaded && (_isAutoSpinning || _isFreeSpinningOrWonFreeSpins);

    private void PaylineResultsDone()
    {
        if (ShouldSpinAgain())
            StartRoutine(SpinAgainWithDelayCor(0.1f));
    }

    private IEnumerator SpinAgainWithDelayCor(float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        // Nobody would ask again after a count-up that outlasts the delay, or after a window that fails to come.
        while (IsCountingUp() || IsCoinLoopRunning || UiManager.instance.OrNull()?._inStateTransition == true)
            yield return null;
        TrySpinAgain();
    }

    private void TrySpinAgain()
    {
        if (ShouldSpinAgain())
            SpinReels(alsoStopReels: false);
    }

    private bool ShouldSpinAgain()
    {
        if (!IsLive || UiManager.instance.OrNull()?._inStateTransition == true || _isHandlingEndOfSpin
            || IsCountingUp() || IsCoinLoopRunning || _editReelMode)
            return false;
        if (_model is not { } model)
            return false;
        if (model._numSpecialSpins > 0)
            return true;
        if (model._IsFreeSpinningOrWonFreeSpins && model._numFreeSpins > 0)
            return _triedToSpin || !OptionsScreen._nonAutoFreeSpin;
        return _triedToSpin || (_isAutoSpinning && !_didQuickStop);
    }
}
