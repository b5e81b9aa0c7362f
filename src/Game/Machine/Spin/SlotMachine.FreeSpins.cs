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
        _lastFreeSpinPayout = _model!._freeSpinPayout;
    }

    private IEnumerator HandleFreeSpins(SlotMachineModel model)
    {
        if (!WonFreeSpins())
        {
            if (WonMoreFreeSpins())
                Retrigger();
            yield break;
        }
        var left = model._numFreeSpins;
        OnStartFreeSpins.Raise(left);
        if (ShouldPlayFreeSpinsWinAccent.Ask(true))
            Sounds?._defaultToScatterSound.Play();
        if (GameSettings.instance._isVendrick)
            AudioPlayer.instance.OrNull()?._globalVo?._freeGamesStartVO.Play(1);
        TryCreateFreeSpinsEffect();
        CreditBalance.instanceFreeSpin.OrNull()?.AddCredits(model._freeSpinPayout, immediately: false, preText: IsVeradunStyle ? POINTS : "");
        _inFreeSpinsStartScreen = true;
        yield return OnStartFreeSpinsBlocking.Run(left);
        _inFreeSpinsStartScreen = false;
        GreyBetButtons(model._numFreeSpins > 0);
    }

    private void Retrigger()
    {
        var mayPlay = ShouldPlayFreeSpinsWinAccent.Ask(true);
        if (mayPlay)
            Sounds?._defaultToScatterSound.Play();
        if (mayPlay || GameSettings.instance._isVendrick)
            AudioPlayer.instance.OrNull()?._globalVo?._brisbow_VO_Retrigger.Play();
        OnRetriggerFreeSpins.Raise(_lastSpinResultSummary!._freeSpins);
    }

    private void TryCreateFreeSpinsEffect()
    {
        if (!ShouldUseDefaultFreeSpinsEffect.Ask(true) || _currentFreeSpinEffect.Exists() || _uiManagerSlotMachine.OrNull()?._freeSpinEffectPrefab is not { } template)
            return;
        _currentFreeSpinEffect = template.Spawn(Node);
        _currentFreeSpinEffect.Position = _reelsHolder!.Position;
    }

    private void CheckFreeSpinningDone()
    {
        if (_model is { _IsFreeSpinningOrWonFreeSpins: true } model && model._numFreeSpins + model._numSpecialSpins <= 0)
            OnFreeSpinningDone();
    }

    private void OnFreeSpinningDone()
    {
        _doneFreeSpinning = true;
        _inFreeSpinMode = false;
        if (_simulatorAnyRunning)
            return;
        SliderFreeSpins.instance.OrNull()?.Hide();
        FreeSpinEffect.Dismiss(_currentFreeSpinEffect);
        _currentFreeSpinEffect = null;
        SetBetButtonsNormal();
        Brain.instance.OrNull()?.SaveSoon();
    }
}
