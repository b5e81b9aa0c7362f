/*
 * Leads a series of free spins from its start to its end on the screen, while the model holds the
 * counts and payouts. OpenFreeSpins begins it, whether a spin has won it or an earlier visit has
 * left it, and Retrigger greets further wins. CheckFreeSpinningDone ends it and sets
 * _doneFreeSpinning, without which SumUpFreeSpins shows no total.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Free spins from the greeting to the sum. The model counts and pays them like any other spin.
public sealed partial class SlotMachine
{
    private Node? _currentFreeSpinEffect;

    /// <summary>The next spins are free, and count as one series.</summary>
    public void ActivateFreeSpinMode()
    {
        _totalFreeSpins = 0;
        _inFreeSpinMode = true;
        // May be above 0 already when the series goes on from an earlier visit.
        _lastFreeSpinPayout = _model!._freeSpinPayout;
    }

    // An earlier visit has left them, and the first must not take a bet.
    private void ResumeFreeSpins()
    {
        if (_model?.ResumeFreeSpins() != true)
            return;
        ActivateFreeSpinMode();
        _lastSpinResultSummary = null;
        StartRoutine(ResumeFreeSpins(_model));
    }

    private IEnumerator ResumeFreeSpins(SlotMachineModel model)
    {
        // Where none has been played, the player may not have come to pick what goes with them.
        var areNew = model._freeSpinCnt == 0;
        _isHandlingEndOfSpin = areNew;
        yield return Hooks.KeepGoing(OpenFreeSpins(model, areNew));
        _isHandlingEndOfSpin = false;
        SpinAgain();
    }

    private IEnumerator HandleFreeSpins(SlotMachineModel model)
    {
        if (WonFreeSpins())
            yield return OpenFreeSpins(model, areNew: true);
        else if (WonMoreFreeSpins())
            Retrigger();
    }

    /// <summary>
    /// A series already begun skips the sounds and the start screen, but still needs the event, the
    /// effect and the total so far: with 120 won on the last visit, the view gets 120 here.
    /// </summary>
    private IEnumerator OpenFreeSpins(SlotMachineModel model, bool areNew)
    {
        var left = model._numFreeSpins;
        OnStartFreeSpins.Raise(left);
        if (areNew && ShouldPlayFreeSpinsWinAccent.Ask(otherwise: true))
            Sounds?._defaultToScatterSound.Play();
        if (areNew && GameSettings.instance._isVendrick)
            AudioPlayer.instance.OrNull()?._globalVo?._freeGamesStartVO.Play(delay: 1);
        TryCreateFreeSpinsEffect();
        CreditBalance.instanceFreeSpin.OrNull()?.AddCredits(model._freeSpinPayout, immediately: false,
            preText: model.PaysDiamonds ? Label.Icon : "");
        if (areNew)
        {
            _inFreeSpinsStartScreen = true;
            yield return OnStartFreeSpinsBlocking.Run(left);
            _inFreeSpinsStartScreen = false;
        }
        // The count is read anew, since subscribers may have changed it while the start screen
        // ran.
        GreyBetButtons(model._numFreeSpins > 0);
    }

    private void Retrigger()
    {
        var mayPlay = ShouldPlayFreeSpinsWinAccent.Ask(otherwise: true);
        if (mayPlay)
            Sounds?._defaultToScatterSound.Play();
        // A theme's no silences the scatter sound, but in Vendrick not the voice.
        if (mayPlay || GameSettings.instance._isVendrick)
            AudioPlayer.instance.OrNull()?._globalVo?._brisbow_VO_Retrigger.Play();
        // Tells how many spins this one has won, not how many are left.
        OnRetriggerFreeSpins.Raise(_lastSpinResultSummary!._freeSpins);
    }

    private void TryCreateFreeSpinsEffect()
    {
        var template = _uiManagerSlotMachine.OrNull()?._freeSpinEffectPrefab;
        if (!ShouldUseDefaultFreeSpinsEffect.Ask(otherwise: true)
            || _currentFreeSpinEffect.Exists() || template == null)
            return;
        _currentFreeSpinEffect = template.Spawn(Node);
        _currentFreeSpinEffect.Position = _reelsHolder!.Position;
    }

    private void CheckFreeSpinningDone()
    {
        // Special spins keep the series open: with 0 free and 2 special ones left, nothing ends
        // yet.
        if (_model?._IsFreeSpinningOrWonFreeSpins == true && _model._numFreeSpins + _model._numSpecialSpins <= 0)
            OnFreeSpinningDone();
    }

    private void OnFreeSpinningDone()
    {
        _doneFreeSpinning = true;
        _inFreeSpinMode = false;
        SliderFreeSpins.instance.OrNull()?.Hide();
        FreeSpinEffect.Dismiss(_currentFreeSpinEffect);
        // Forgotten at once, so that the next series can make its own effect.
        _currentFreeSpinEffect = null;
        SetBetButtonsNormal();
        Brain.instance.OrNull()?.SaveSoon();
    }
}
