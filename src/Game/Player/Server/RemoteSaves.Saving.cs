using System.Collections;
using System.Text;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    public bool _saving;
    public bool _getTournaments = true;

    /// <summary>The game time from which on an upload also asks for gifts.</summary>
    public double _nextGiftCheckTime;

    private WebRequest? _lastUpload;

    // What the next save has to ask for, in place of those that were refused while one was under way.
    private (bool Tuning, bool Promotions, bool Gifts)? _next;

    /// <summary>
    /// Uploads a record, and tells when the server has accepted it; the reply brings tuning, promotions, gifts and
    /// more. While another upload is under way, one more follows it.
    /// </summary>
    public void Save(string json, int randomId, string checkSum, bool getTuningData, Action? accepted = null)
    {
        if (_apiLocked || _saving || GetsNewestSave)
        {
            Logger.Log($"RemoteSaves.SaveCor: not saving because _saving({_saving}) "
                + $"or _getNewestSave({GetsNewestSave}) or _apiLocked({_apiLocked})");
            if (_saving)
                RememberSave(getTuningData);
        }
        else
            StartRoutine(SaveCor(json, randomId, checkSum, getTuningData, accepted));
    }

    /// <summary>
    /// Lets the next save go out beside the one under way. That one counts as failed: should it arrive later, it is the
    /// older of the two.
    /// </summary>
    public void OvertakeSave()
    {
        if (_saving)
            DataPersister.instance._data!.versionNumber++;
        _saving = false;
    }

    // the player is about to get another record, so this one need not be saved
    private static bool GetsNewestSave => UiManager.instance.OrNull()?._getNewestSave == true;

    private static bool WantsPromotions => PromoManager.instance.OrNull()?.ShouldRefreshPromos(force: false) != false;

    private bool WantsGifts => Time.Now >= _nextGiftCheckTime;

    private IEnumerator SaveCor(string json, int randomId, string checkSum, bool getTuningData, Action? accepted)
    {
        _saving = true;
        var account = new Account();
        var record = DataPersister.instance._data!;
        var upload = MakeUpload(json, checkSum, getTuningData);
        Logger.LogDetail($"RemoteSaves.SaveCor: saving. getTuning={upload.tuning}, getPromos={upload.promotions > 0}");
        var start = Time.Now;
        using var post = WebRequest.Post(SAVE_PUT_URL, upload.ToBytes());
        _lastUpload = post;
        yield return post;
        var seconds = Time.Now - start;
        while (!Brain.FullyLoaded)
            yield return null;
        if (_lastUpload == post)
            _saving = false;
        // what was said of one record does not hold for another
        if (GetsNewestSave || !account.IsLoaded)
        {
            if (upload.tuning)
                TuningDataManager.ResetCheckTime();
            yield break;
        }

        var failure = ReadSaveReply(post, randomId, out var reply, out var checksConnection);
        var isAccepted = reply?.saveVersion >= 0 && reply.gr == null;
        if (isAccepted)
        {
            record.formerGuid = null;
            accepted.Raise();
        }
        if (reply != null)
            Dispatch(reply, post.Text, upload, randomId, seconds);
        if (failure != null)
        {
            OnSaveFailed(upload, failure, seconds);
            if (checksConnection)
                CheckConnection();
        }
        if (_next != null)
            SaveNext();
        // Once there is a tuning to play with, and the account has what its guest brings along, the next regular save is
        // soon enough.
        else if (failure != null
            && (TuningDataManager.instance?._tuningDataDownloaded != true || record.formerGuid.IsNotEmpty()))
        {
            yield return Wait.Seconds(Dice.Shared.Next(3, 6));
            if (_lastUpload == post && record == DataPersister.instance._data)
                Save(json, randomId, checkSum, getTuningData, accepted);
        }
    }

    private void RememberSave(bool getTuningData)
    {
        var (tuning, promotions, gifts) = _next ?? default;
        _next = (tuning || getTuningData, promotions || WantsPromotions, gifts || WantsGifts);
    }

    private void SaveNext()
    {
        var (tuning, promotions, gifts) = _next!.Value;
        _next = null;
        if (promotions)
            PromoManager.ResetCheckTime();
        if (gifts)
            _nextGiftCheckTime = 0;
        // on the disk too: files older than the server's record would raise the question of which one counts
        DataPersister.instance.WriteData(forceUploadSave: true, writeData: true, forceGetTuningData: tuning);
    }

    // 0 asks for no promotions, 1 for the player's, 2 for those on trial too
    private static byte PromotionsToAskFor()
    {
        if (!WantsPromotions)
            return 0;
        return (byte)(PromoManager._testMode ? 2 : 1);
    }

    private SaveUpload MakeUpload(string json, string checkSum, bool getTuningData) => new()
    {
        record = Encoding.UTF8.GetBytes(json),
        checksum = checkSum,
        tuning = getTuningData,
        promotions = PromotionsToAskFor(),
        piggyBank = Brain.instance._piggyBankModel?._needsTuningData ?? GameSettings.instance._usePiggyBank,
        firstSave = _firstSave,
        tournaments = _getTournaments,
        gifts = WantsGifts,
        reelStops = PredefinedReelIndexController.NeedsPredefinedReelIndexes(),
    };

    /// <summary>Why the upload must be repeated; null when there is a reply, or when repeating won't help.</summary>
    private string? ReadSaveReply(WebRequest post, int randomId, out SaveResponse? reply, out bool checksConnection)
    {
        reply = null;
        checksConnection = true;
        if (Failure(post, "unknown error") is { } failure)
            return failure;
        if (post.Text == DEVICEID_GUID_MISMATCH_ERROR)
        {
            Logger.Log("SaveCor: Save fail. GUID is currently registered to another device!");
            ShowDeviceGuidConflictScreen();
            return null;
        }
        if (post.Text == "-3")
        {
            Logger.LogError("SaveCor: Save fail. empty save.");
            return null;
        }
        var response = EncryptedMessage.DecryptMessageV2<SaveResponse>(post.Text, utf8: false);
        if (response == null)
            return "SaveCor: decryption failed";
        checksConnection = false;
        if (response.deviceId != HelperMethods.DeviceId)
            return $"SaveCor: device ids did not match: {response.deviceId} vs {HelperMethods.DeviceId}";
        // an answer need not name its request
        if (response.rid != 0 && response.rid != randomId)
            return $"SaveCor: the reply answers another request: {response.rid} vs {randomId}";
        reply = response;
        return null;
    }

    private static void OnSaveFailed(SaveUpload upload, string failure, double seconds)
    {
        Logger.Log($"error saving game to {SAVE_PUT_URL} : {failure}");
        // until the server has seen the files' version, counting on would let old files pass for new ones
        if (!_firstSave && DataPersister.Existing?._data is { } record)
            record.versionNumber++;
        if (upload.promotions > 0)
            PromoManager.OnNoPromosRecieved();
        if (upload.tuning)
            TuningDataManager.ResetCheckTime();
        var timing = Timing("Save", seconds);
        timing.txt_val = failure;
        TrackingEngine.UploadEvent(timing, sendToOurTrackingSystem: true);
    }
}
