using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// Holds what the server decides about the economy, and hands it out when no spin or purchase could be disturbed.
/// </summary>
public class TuningDataManager : Component
{
    private const double SECONDS_BETWEEN_REQUESTS = 3600;

    public static TuningDataManager? instance;

    /// <summary>The latest tuning of this run.</summary>
    public static TuningData? _data;

    /// <summary>What the last run heard; it serves until this run hears something.</summary>
    public static TuningData? _cachedData;
    public static double _nextTuningDataCheck;

    public bool _tuningDataDownloaded;

    /// <summary>The server's tuning has come.</summary>
    public static bool HasTuning => instance.OrNull()?._tuningDataDownloaded == true;
    public event Action<TuningData>? _onGotTuningDataEvent;

    /// <summary>True lets an upload ask for tuning, and counts as asked: when forced, else once an hour.</summary>
    public static bool ShouldDownloadTuningData(bool force)
    {
        if (!force && _nextTuningDataCheck > 0 && Time.Real < _nextTuningDataCheck)
            return false;
        _nextTuningDataCheck = Time.Real + SECONDS_BETWEEN_REQUESTS;
        return true;
    }

    /// <summary>Makes the next upload ask for tuning.</summary>
    public static void ResetCheckTime() => _nextTuningDataCheck = 0;

    public void GotTuningData(TuningData data)
    {
        _tuningDataDownloaded = true;
        StartRoutine(ApplyTuningData(data));
    }

    /// <summary>Calls back with every tuning that arrives, and at once when there is one already.</summary>
    public void AddOnGotTuningDataCallback(Action<TuningData> cb)
    {
        _onGotTuningDataEvent -= cb;
        _onGotTuningDataEvent += cb;
        if (_tuningDataDownloaded && _data != null)
            cb(_data);
    }

    public void RemoveOnGotTuningDataCallback(Action<TuningData> cb) => _onGotTuningDataEvent -= cb;

    protected override void OnCreated()
    {
        instance = this;
        if (_data != null)
            GotTuningData(_data);
    }

    private IEnumerator ApplyTuningData(TuningData data)
    {
        GameSettings.instance?._vipData?.ReplaceData(data);
        Brain.instance?._tuningData = data;
        _data = data;
        _cachedData = null;
        PersistedDataLog.GetLog()?.defaultTournamentLevel = data.tournaments;
        ServerTimeManager.instance?.SetServerTime(data.serverTime);
        if (DataPersister.Existing?._data is { } record && !HelperMethods.IsSet(record.startedDate))
            record.startedDate = ServerTimeManager.GetServerTimeUtcNow(safe: true);
        while (SlotMachine.instance is { IsSpinningOrEndOfSpin: true } || IAPScreen.instance.Exists())
            yield return null;
        _onGotTuningDataEvent.Raise(_data);
    }
}
