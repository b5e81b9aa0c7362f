using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    private const double SECONDS_BETWEEN_REPORTS = 60;

    private bool _processOutOfCoinsEventRunning;
    private double _oocEventLimiter;
    private bool _hasOfferedCoins;

    /// <summary>True when the coins do not cover the next spin's bet; says so and offers help if asked to.</summary>
    public bool CheckForOutOfCoins(bool showDialog, bool processOutOfCoinsEvent)
    {
        if (_model == null || _model.CanPayForSpin())
            return false;
        if (showDialog && _model.CanPayLowestBet)
            InformationMessages.instance.OrNull()?.ShowLowerBet();
        else if (showDialog)
            InformationMessages.instance.OrNull()?.ShowOutOfCoins();
        if (processOutOfCoinsEvent && !_processOutOfCoinsEventRunning)
            StartRoutine(ProcessOutOfCoinsEvent(_model));
        return true;
    }

    // Who can go on with a lower bet is led to the store once in a visit; after that the controls point to that bet.
    private void OfferCoins(SlotMachineModel model)
    {
        if (_hasOfferedCoins && model.CanPayLowestBet)
            return;
        _hasOfferedCoins = true;
        UiManager.instance.OrNull()?.AddCreditsButton(windowOpenPosition: null, fromOutOfCoins: true);
        IAPScreen.instance.OrNull()?._expandFromPosition = _spewCoinsTransform;
    }

    // Given some time, the player may choose a lower bet or buy coins.
    private IEnumerator ProcessOutOfCoinsEvent(SlotMachineModel model)
    {
        _processOutOfCoinsEventRunning = true;
        yield return Wait.Seconds(model.CheckForOutOfCoins(minBet: true) ? 2 : 5);
        if (model.CheckForOutOfCoins(minBet: false))
        {
            Logger.LogWarning("OUT OF COINS!!!");
            var tournaments = TournamentDataManager.instance.OrNull();
            var inTournament = tournaments?.CanPlayInTournament(checkBetAmount: false) == true;
            PromoManager.instance.OrNull()?.TriggerPromoType(inTournament
                ? PromoInfo.TriggerType.OocTourney
                : PromoInfo.TriggerType.OocNoTourney);
            model._data.oocDate = ServerTimeManager.GetServerTimeUtcNow(safe: true);
            if (Time.Real >= _oocEventLimiter)
                ReportOutOfCoins(model);
        }
        _processOutOfCoinsEventRunning = false;
    }

    private void ReportOutOfCoins(SlotMachineModel model)
    {
        _oocEventLimiter = Time.Real + SECONDS_BETWEEN_REPORTS;
        DataPersister.Existing?.SaveData(forceUploadSave: true, forceGetTuningData: false);
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.play, TrackingEventType.out_of_coin)
        {
            bet = (ulong)model.GetBetAmount(dropToLowestIfOutOfRange: false),
        }, sendToOurTrackingSystem: true);
    }
}
