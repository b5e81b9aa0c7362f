/*
 * Brings the player's record into memory and puts another in its place when one is called for.
 * Start reads the record and its log and migrates an old record, or sets up a new player when none
 * is found. A record that takes over goes through Replace, which also renews the log. Both routes
 * end in OnDataLoaded, which repairs and stamps the record, tells the listeners and allows saving.
 */
using System.Diagnostics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    private const int LEGACY_THEMES_VERSION = 41;
    private const int LARGE_PIGGY_BANK_VERSION = 67;

    /// <summary>Reads the player's files, or sets up a new player, and tells everyone.</summary>
    public void Start()
    {
        Directory.CreateDirectory(_files.Folder);
        ReadCachedTuning();
        // Must run before Load, because the slots that it copies are the ones Load then reads.
        AndroidSaveLocationFix.Fix();
        _data = _files.Load(out var log, out var slotError);
        _log = log;
        // Takes the count now, because setting up a new player swaps this log for a fresh one.
        ReportMemoryWarnings(log);
        if (slotError != null)
            RemoteSaves.instance?.UploadUserError("LoadSave", slotError, alsoSendLogDump: false);
        if (_data == null)
            SetupNewData();
        else
        {
            Logger.LogDetail("complete success. loaded: " + _files.GetFilename(log.fileId));
            // Goes by clientGameVersion, which OnDataLoaded later stamps with the current version,
            // so it has to run first.
            Migrate(_data, log);
            log.version = DataVersion.CURRENT;
        }
        OnDataLoaded();
    }

    private void ReadCachedTuning()
    {
        var watch = Stopwatch.StartNew();
        var reply = SaveFiles.LoadFromFile<SaveResponse>(_files.GetLastSaveResponseFilename(), out _, enciphered: true);
        if (reply?.t == null)
            return;
        TuningDataManager._cachedData = reply.t;
        Logger.LogDetail("DataPersister: read last save response and tuning data. "
            + $"elapsedMs={watch.Elapsed.TotalMilliseconds:N2}");
    }

    private static void ReportMemoryWarnings(PersistedDataLog log)
    {
        if (log.memoryWarnings <= 0)
            return;
        Logger.Log("Startup: detected memory warnings in last run: " + log.memoryWarnings);
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.memory_warning_startup,
            cnt = log.memoryWarnings,
            txt_val = Brain.instance.GetMemoryDebugMessage(),
        }, sendToOurTrackingSystem: true);
        log.memoryWarnings = 0;
    }

    /// <summary>
    /// The first limit is exclusive and the second inclusive: version 40 takes both migrations, 41
    /// to 67 only the piggy bank's, 68 neither. A record whose version is 0 also takes only the
    /// piggy bank's.
    /// </summary>
    private static void Migrate(PersistedData data, PersistedDataLog log)
    {
        if (data.clientGameVersion is > 0 and < LEGACY_THEMES_VERSION)
        {
            var step = $"{data.clientGameVersion} < {LEGACY_THEMES_VERSION}";
            Logger.LogWarning("DOING MIGRATION! " + step);
            Migrations.UpdateLastPlayedAndUnlockedThemes(data);
            Migrations.UpdateLastDayPlayed(data);
            TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug)
            {
                sub1 = TrackingEventSub1.migration,
                txt_val = step,
                val = log.version,
            }, sendToOurTrackingSystem: true);
        }
        if (data.clientGameVersion <= LARGE_PIGGY_BANK_VERSION)
            Migrations.ResetPiggyBankToMaxInt(data);
    }

    private void SetupNewData()
    {
        Logger.Log("SetupNewData");
        Replace(PersistedData.SetupNewData());
    }

    /// <summary>
    /// With 120 actions in the old record and 3 in the new one, the new one takes 120, so its next
    /// write counts 121 and beats the old slots.
    /// </summary>
    private void Replace(PersistedData record)
    {
        // the old record stays in the slots for a while, and among slots the highest count wins
        record.numActions = Math.Max(record.numActions, _data?.numActions ?? 0);
        _data = record;
        _onceWritten.Clear();
        _log = PersistedDataLog.ForNewPlayer();
        ForgetWhatServerTold();
    }

    private void OnDataLoaded()
    {
        var data = _data!;
        // Old records still bring this list, and nothing reads it.
        data.timedActivityCounts = null;
        _isAdmin = _adminDeviceIds.Contains(HelperMethods.DeviceId);
        Brain.instance?._pd = data;
        Repair(data);
        // The date may have to be reckoned back by numSessions days from the server's time, so it
        // waits until that time is set.
        if (!HelperMethods.IsSet(data.startedDate))
            ServerTimeManager.AddOnSetServerTimeCb(data.FixStartedPlayingDate);
        PersistedDataChangeInfoSetAppVersion.Commit(data);
        RemoteSaves.instance?.SetServerType((RemoteSaves.ServerType)_log!.serverTypeOverride);
        _onDataLoaded.Raise(data);
        // During the first load SaveData is still refused while the listeners run; the upload
        // below does not ask this flag.
        _allowSaves = true;
        SaveToServer(forceUploadSave: true, writeToDisk: false, forceGetTuningData: true);
        SocialNetworkFacebook.FacebookInit();
        Logger.LogDetail("_onDataLoaded done");
        _loadedData = true;
    }

    private static void Repair(PersistedData data)
    {
        data.FillGaps();
        // Every machine is open then, without being on the list.
        if (GameSettings.instance._allThemesUnlocked)
            data.unlockedMachines.Clear();
        const string PREFIX = GameConsts.GAME_ID + ".";
        data.owedSkus = [.. data.owedSkus.Select(sku => sku.Replace(PREFIX, ""))];
    }
}
