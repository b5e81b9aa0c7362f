using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    /// <summary>Seconds between two uploads that nobody insists on.</summary>
    public const float SAVE_FREQUENCY = 30;

    public double _nextServerSaveTime;

    /// <summary>How often the record has reached the disk in this run; a save may be refused or fail.</summary>
    public int _recordsWritten;

    /// <summary>Saves here and, when it is due or forced, on the server.</summary>
    public void SaveData(bool forceUploadSave = false, bool forceGetTuningData = false)
    {
        if (!_allowSaves || RemoteSaves._firstSave || _data == null)
            return;
        if (!Brain._fullyLoaded)
        {
            Logger.LogDetail("DataPersister.SaveData: not saving, because Brain._fullyLoaded == false");
            return;
        }
        if (forceUploadSave)
            BrainForPausing.instance?.CreateLocalNotifications();
        if (TournamentResultsScreen.instance is { _xpSpewing: true } or { _coinsSpewing: true })
            return;
        RemoteSaves.instance?.ReportDau();
        _data.maxCoinsToday = Math.Round(_data.maxCoinsToday);
        _data.maxCoinsYesterday = Math.Round(_data.maxCoinsYesterday);
        _data.maxCoinsEver = Math.Max(_data.maxCoinsEver, _data.maxCoinsToday);
        _data.totalCoinsBet = Math.Round(_data.totalCoinsBet);
        WriteData(forceUploadSave, true, forceGetTuningData);
    }

    /// <summary>Writes the record and the log, or the log alone.</summary>
    public void WriteData(bool forceUploadSave, bool writeData, bool forceGetTuningData)
    {
        if (UiManager.instance.OrNull() is not { _getNewestSave: false } ui || !_allowSaves || _data == null || _log == null || !HasGuid)
            return;
        if (!writeData)
        {
            TryWriting(() => _files.WriteLog(_log));
            return;
        }
        _data.numActions++;
        if (_data.numActions % SaveFiles.SLOTS == 0)
            ui.UnloadAssets(0, false);
        if (_data.numActions % 33 == 0)
            RemoteSaves.instance?.CheckConnection();
        SaveToServer(forceUploadSave, true, forceGetTuningData);
    }

    /// <summary>Serialises the record, writes it when asked to, and uploads it when that is due or forced.</summary>
    public void SaveToServer(bool forceUploadSave, bool writeToDisk, bool forceGetTuningData)
    {
        if (_data == null || _log == null)
            return;
        var json = SaveFiles.Serialize(_data);
        var checksum = SimpleHash.Checksum(json);
        if (writeToDisk)
            TryWriting(() =>
            {
                _files.Write(_data, json, checksum, _log);
                _recordsWritten++;
            });
        if (!forceUploadSave && Time.Real < _nextServerSaveTime)
            return;
        _nextServerSaveTime = Time.Real + SAVE_FREQUENCY;
        RemoteSaves.instance?.Save(json, _data.rid, checksum, TuningDataManager.ShouldDownloadTuningData(forceGetTuningData));
    }

    /// <summary>Keeps the server's last reply, so that the next start knows its tuning before the server answers.</summary>
    public void WriteLastSaveResponse(string text) =>
        TryWriting(() => SaveFiles.WriteToDisk(_files.GetLastSaveResponseFilename(), text, null));

    /// <summary>Seconds since an unforced upload became due; negative while it is held back.</summary>
    public float SecondsUntilNextServerSave() => (float)(Time.Real - _nextServerSaveTime);
}
