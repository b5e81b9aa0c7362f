using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    /// <summary>Seconds between two uploads that nobody insists on.</summary>
    public const float SAVE_FREQUENCY = 30;

    private const int SAVES_BETWEEN_CONNECTION_CHECKS = 33;

    public double _nextServerSaveTime;

    /// <summary>How often the record has reached the disk in this run; a save may be refused or fail.</summary>
    public int _recordsWritten;

    // What waits for the next write.
    private readonly List<Action> _onceWritten = [];

    /// <summary>Saves here and, when it is due or forced, on the server.</summary>
    public void SaveData(bool forceUploadSave = false, bool forceGetTuningData = false)
    {
        if (!MaySave(isRegular: true))
            return;
        // What is worth an upload at once may change what the player is reminded of.
        if (forceUploadSave)
            BrainForPausing.instance?.CreateLocalNotifications();
        RemoteSaves.instance?.ReportDau();
        var data = _data!;
        data.maxCoinsToday = Math.Round(data.maxCoinsToday);
        data.maxCoinsYesterday = Math.Round(data.maxCoinsYesterday);
        data.maxCoinsEver = Math.Max(data.maxCoinsEver, data.maxCoinsToday);
        data.totalCoinsBet = Math.Round(data.totalCoinsBet);
        WriteData(forceUploadSave, writeData: true, forceGetTuningData);
    }

    /// <summary>Writes the record and the log, or the log alone.</summary>
    public void WriteData(bool forceUploadSave, bool writeData, bool forceGetTuningData)
    {
        if (!MaySave(isRegular: false))
            return;
        if (!writeData)
        {
            TryWriting(() => _files.WriteLog(_log!));
            return;
        }
        _data!.numActions++;
        // A regular moment to free memory: once in each round through the slots.
        if (_data.numActions % SaveFiles.SLOTS == 0)
            UiManager.instance.UnloadAssets(delay: 0, ignoreTimer: false);
        if (_data.numActions % SAVES_BETWEEN_CONNECTION_CHECKS == 0)
            RemoteSaves.instance?.CheckConnection();
        SaveToServer(forceUploadSave, writeToDisk: true, forceGetTuningData);
    }

    /// <summary>
    /// Runs an action once the record, with all that has happened to it until now, is on the disk and on the server;
    /// never if another one takes its place first.
    /// </summary>
    public void OnceWritten(Action action)
    {
        _onceWritten.Add(action);
        // The player may sit down at another computer, so the next save goes out at once.
        _nextServerSaveTime = 0;
    }

    /// <summary>Serialises the record, writes it when asked to, and uploads it when that is due or forced.</summary>
    public void SaveToServer(bool forceUploadSave, bool writeToDisk, bool forceGetTuningData)
    {
        var json = SaveFiles.Serialize(_data!);
        var checksum = SimpleHash.Checksum(json);
        var written = _recordsWritten;
        if (writeToDisk)
            TryWriting(() =>
            {
                _log!.unsentScores = [.. TournamentDataManager.instance.OrNull()?.TakeUnsentScores() ?? []];
                _files.Write(_data!, json, checksum, _log);
                _recordsWritten++;
            });
        Action[] waiting = _recordsWritten > written ? [.. _onceWritten] : [];
        if (!forceUploadSave && Time.Real < _nextServerSaveTime)
        {
            Brain.instance.SaveBy(_nextServerSaveTime);
            return;
        }
        // A save that did not reach the disk settles nothing, so the next one goes out as well.
        _nextServerSaveTime = waiting.Length < _onceWritten.Count ? 0 : Time.Real + SAVE_FREQUENCY;
        RemoteSaves.instance?.Save(json, _data!.rid, checksum,
            TuningDataManager.ShouldDownloadTuningData(forceGetTuningData), () => RunOnceWritten(waiting));
    }

    /// <summary>Keeps the server's last reply, so that the next start has a tuning before an answer comes.</summary>
    public void WriteLastSaveResponse(string text) =>
        TryWriting(() => SaveFiles.WriteToDisk(_files.GetLastSaveResponseFilename(), text, checksum: null));

    private void RunOnceWritten(Action[] actions)
    {
        foreach (var action in actions)
            if (_onceWritten.Remove(action))
                action.Raise();
    }

    private bool MaySave(bool isRegular)
    {
        var obstacle = Obstacle(isRegular);
        if (obstacle != null)
            Logger.Log("DataPersister.SaveData: not saving, because " + obstacle);
        return obstacle == null;
    }

    private string? Obstacle(bool isRegular)
    {
        if (!_allowSaves || _data == null || _log == null)
            return "no record has been loaded";
        if (UiManager.instance.OrNull() is not { } ui)
            return "there is no screen yet";
        if (ui._getNewestSave)
            return "another record is about to take this one's place";
        if (!HasGuid)
            return "the server has not named the player yet";
        // A regular save also waits for whatever this run, or the window in front, has still to settle.
        if (!isRegular)
            return null;
        if (RemoteSaves._firstSave)
            return "the server has not accepted this run's first save yet";
        if (!Brain._fullyLoaded)
            return "Brain._fullyLoaded == false";
        var results = TournamentResultsScreen.instance;
        if (results != null && (results._xpSpewing || results._coinsSpewing))
            return "a prize is still counted up";
        return null;
    }
}
