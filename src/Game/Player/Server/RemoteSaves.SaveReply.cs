using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const double SECONDS_BETWEEN_GIFT_CHECKS = 600;

    /// <summary>Hands everything in a save reply to whom it concerns, in an order that later ones rely on.</summary>
    private void Dispatch(SaveResponse reply, string text, SaveUpload upload, int randomId, double seconds)
    {
        if (reply.saveVersion is < 0 and not SaveResponse.SERVER_HAS_NEWER_SAVE)
        {
            Logger.LogError($"SaveCor: Save fail. version number is less than 0 ({reply.saveVersion}), "
                + "which should not happen.");
            return;
        }
        var record = DataPersister.instance._data!;
        var offer = reply.gr?.pdJson;
        var isOfferSpoiled = reply.saveVersion < 0 && offer.IsNotEmpty()
            && DataPersister.instance.SetAsideIfSpoiled(offer);
        // the server's number leaps with each change of device
        var hasTakenOver = reply.saveVersion - record.versionNumber >= SaveResponse.VERSIONS_BETWEEN_DEVICES / 2;
        if (reply.saveVersion >= 0)
        {
            _apiLocked = false;
            // answers may overtake each other
            record.versionNumber = Math.Max(record.versionNumber, reply.saveVersion);
        }
        else
        {
            Logger.Log("SaveCor: Save fail. server has newer saved game. (-2)");
            UiManager.instance.OrNull()?._ownSaveIsOlder = reply.gr != null && !isOfferSpoiled;
        }

        var isNewGuid = false;
        // one part that fails must keep neither the others nor the saves to come
        Action[] parts =
        [
            () => isNewGuid = !isOfferSpoiled && TakeGuid(reply.gr, record, upload, randomId),
            () => TakeTuning(reply, text, upload),
            () => TakePromos(reply.p, upload),
            () => TakePiggyBank(reply.b),
            () => TakeTournaments(reply.tl),
            () => TakeGifts(reply.gi),
            () => TakeReelStops(reply.ri),
        ];
        foreach (var take in parts)
            take.Raise();

        if (reply.saveVersion >= 0)
        {
            _firstSave = false;
            if (ServerTimeManager.instance?._hasServerTime == true)
                record.updateDate = ServerTimeManager.GetServerTimeUtcNow();
        }
        if (reply.t != null || reply.ri != null)
            DownloadingAndErrorDialog.Close(DownloadingAndErrorDialog.DialogState.DownloadingTuningData);
        var offersSave = !string.IsNullOrEmpty(reply.gr?.pdJson);
        Logger.Log($"SaveCor: Save success. newSaveVersion({reply.saveVersion}) numPromos({reply.p?.Length ?? 0:N0}) "
            + $"gotDynTuning({reply.dt != null}) gotTuningData({reply.t != null}) "
            + $"newGuid({isNewGuid}) newPdJson({offersSave})");
        TrackingEngine.UploadEvent(Timing("Save", seconds), sendToOurTrackingSystem: true);

        // A new player's coins must not wait for the next regular save. And should the player go back to his other
        // device, the server only knows that its record is the older one if it has one with the new number from here.
        if (isNewGuid || hasTakenOver)
            DataPersister.instance.SaveData(forceUploadSave: hasTakenOver);
        if (!isOfferSpoiled)
            return;
        // There is nothing to choose from, and saves rest until the first one is settled.
        _firstSave = false;
        DataPersister.instance.SaveData(forceUploadSave: true);
    }

    /// <summary>Gives a new player his guid, and is true only then; or offers the save that the server holds.</summary>
    private bool TakeGuid(GuidResponse? decision, PersistedData record, SaveUpload upload, int randomId)
    {
        if (decision == null)
        {
            // The save was taken as it is, so what it asked for need not be asked again soon.
            _getTournaments = false;
            if (upload.gifts)
                _nextGiftCheckTime = Time.Now + SECONDS_BETWEEN_GIFT_CHECKS;
            if (upload.promotions > 0)
                PromoManager.instance.OrNull()?.OnSaveSuccess();
            return false;
        }
        if (!string.IsNullOrEmpty(decision.pdJson))
        {
            UiManager.instance.OrNull()?.GotExistingGuidSoShowDialogAndLoadExistingSave(decision.guid!,
                autoLoadSave: false, decision.pdJson, randomId);
            return false;
        }
        record.guid = decision.guid;
        HelperMethods.LaunchedGameAndGuidHasBeenSet(decision.guid ?? "");
        return true;
    }

    private static void TakeTuning(SaveResponse reply, string text, SaveUpload upload)
    {
        if (reply.t != null)
        {
            DataPersister.instance.WriteLastSaveResponse(text);
            if (TuningDataManager.instance is { } tuning)
                tuning.GotTuningData(reply.t);
            else
                TuningDataManager._data = reply.t;
        }
        else if (upload.tuning)
            TuningDataManager.ResetCheckTime();
        if (reply.dt == null)
            return;
        if (DynamicTuningManager.instance is { } odds)
            odds.GotTuningData(reply.dt);
        else
            DynamicTuningManager._tuning = reply.dt;
    }

    private void TakePromos(PromoInfo[]? promos, SaveUpload upload)
    {
        if (!PromoManager.PromosOn)
            return;
        if (promos is { Length: > 0 })
            StartRoutine(PromoManager.instance!.GotNewPromos(promos));
        else if (upload.promotions > 0)
        {
            Logger.LogDetail("SaveCor: got 0 promos, but we probably should have gotten some...");
            PromoManager.OnNoPromosRecieved();
        }
    }

    private static void TakePiggyBank(PiggyBankInfo? info)
    {
        if (info == null)
            return;
        if (Brain.instance._piggyBankModel is { } bank)
            bank.GotTuningData(info);
        else
            PiggyBankModel._currentLevelInfo = info;
    }

    private static void TakeTournaments(Tournament[]? tournaments)
    {
        if (tournaments is { Length: > 0 })
            TournamentDataManager.instance?.GotTournaments(tournaments);
    }

    private static void TakeGifts(FreeGiftResponse? gifts)
    {
        if (gifts != null)
            FreeGiftManager.instance?.GiftsReceived(gifts);
    }

    private static void TakeReelStops(Protocol.PredefinedReelIndexes[]? stops)
    {
        if (stops != null)
            PredefinedReelIndexController.GotPredefinedReelIndexes(stops.Select(theme => new PredefinedReelIndexes
            {
                _themeId = theme._themeId ?? "",
                _rawReelIndexesArray = theme._rawReelIndexesArray ?? [],
            }));
    }
}
