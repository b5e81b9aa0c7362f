/*
 * Decides whether the game is online by downloading the small version file, and learns from the
 * same text which versions are required and optional. CheckConnection limits how often this
 * happens and starts a coroutine, which waits for the game to load, reads the file and ends in
 * OnConnected or OnNotConnected before it raises the callback. Checks can overlap when a request
 * outlasts the pause, so the outcomes share _lastSuccessTime to tell a late failure from a real
 * loss of connection.
 */
using System.Collections;
using System.Globalization;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const double SECONDS_BETWEEN_CHECKS = 4;
    private const int LONGEST_VERSION_TEXT = 8;
    private const double SHARE_OF_CHECKS_REPORTED = 0.02;

    /// <summary>What reports call the content host; its address stays the same whatever this says.</summary>
    public static S3ServerType _s3Server = S3ServerType.Cloudfront;

    /// <summary>A developer's switch: the next checks find this game outdated.</summary>
    public static bool _forceUpdate;

    public bool _connected;

    // By the run's own clock: the device's may be set back, and then the game would wait for hours.
    public double _lastSuccessTime;
    /// <summary>
    /// Above zero once a check has been started, which CheckConnection uses to recognise the first
    /// one.
    /// </summary>
    public double _nextRetry;

    public int _versionRequired;
    public int _versionOptional;
    private int _currentS3Server;

    /// <summary>Looks whether the game is online, unless it has just looked; the callback hears the outcome.</summary>
    public void CheckConnection(Action<bool>? cb = null)
    {
        // A call within the pause is dropped entirely, and its callback is not raised.
        if (Time.Real < _nextRetry)
            return;
        // The first check has no failure behind it, so only later ones, made while offline, move
        // to the next server name.
        if (!_connected && _nextRetry > 0)
        {
            _currentS3Server++;
            _s3Server = (S3ServerType)(_currentS3Server % (int)S3ServerType.END);
            Logger.Log("CheckConnection: switched s3 server to: " + VERSION_HOST);
        }
        // Set before the routine starts, so that a second call in the same moment does not send
        // another request.
        _nextRetry = Time.Real + SECONDS_BETWEEN_CHECKS;
        StartRoutine(CheckConnectionCor(cb));
    }

    /// <summary>Tells the player of a newer version of the game, or takes that notice away.</summary>
    public void CheckVersion()
    {
        if (DataPersister.Existing is { _loadedData: true } persister)
        {
            if (AppVersion._VersionNumber < _versionRequired)
            {
                UiManager.instance.OrNull()?.ShowNewVersionAvailableDialog(required: true);
                return;
            }
            // The log holds the lowest optional version still worth telling: with 121 stored, an
            // optional 120 stays silent.
            if (AppVersion._VersionNumber < _versionOptional
                && persister._log!.nextOptionalVersionForDialog <= _versionOptional)
            {
                UiManager.instance.OrNull()?.ShowNewVersionAvailableDialog(required: false);
                return;
            }
        }
        // Also reached while no record is loaded, so a notice is then taken away too.
        NewVersionAvailableDialog.instance.OrNull()?.Hide(overrideAdvance: true);
    }

    private IEnumerator CheckConnectionCor(Action<bool>? cb)
    {
        Logger.LogDetail("checking connection: " + VERSION_URL);
        while (!Brain.FullyLoaded)
            yield return null;
        // Taken after the wait for loading, so the reported timing covers the request alone.
        var start = Time.Real;
        using var request = WebRequest.Get(VERSION_URL);
        yield return request;
        var failure = Failure(request, whenEmpty: "request.text is empty") ?? ReadVersions(request.Text);
        if (failure == null)
            OnConnected(start);
        else
            OnNotConnected(start, failure);
        cb.Raise(failure == null);
    }

    /// <summary>Takes over the required and the optional version, or says why the text holds none.</summary>
    private string? ReadVersions(string text)
    {
        // The limit counts the comma: "120,125" has 7 characters and passes, "1000,1001" has 9 and
        // counts as a failed check.
        if (text.Length > LONGEST_VERSION_TEXT)
            return "request.text is more than 8 characters: " + text;
        var parts = text.Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != 2)
            return "parsed version file has less than 2 entries: " + text;
        if (!TryReadVersion(parts[0], out _versionRequired))
            return $"Could not parse required version. fullText({text}) requiredVersionText({parts[0]})";
        return TryReadVersion(parts[1], out _versionOptional)
            ? null
            : $"Could not parse optional version. fullText({text}) optionalVersionText({parts[1]})";
    }

    private static bool TryReadVersion(string text, out int version)
    {
        if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out version))
            return true;
        // TryParse leaves 0 on failure; the running version replaces it, so this value calls for
        // no update in CheckVersion.
        version = AppVersion._VersionNumber;
        return false;
    }

    private void OnConnected(double start)
    {
        // Reports about one successful check in fifty.
        if (Dice.Shared.NextDouble() <= SHARE_OF_CHECKS_REPORTED)
        {
            var timing = Timing("version.txt", Time.Real - start);
            timing.sub4 = _s3Server.ToString();
            timing.sub5 = Reachability;
            TrackingEngine.UploadEvent(timing, sendToOurTrackingSystem: true);
        }
        // Must come before CheckVersion below, which compares against this number.
        if (_forceUpdate)
            _versionRequired = AppVersion._VersionNumber + 1;
        Logger.Log($"got internet connection. versionRequired({_versionRequired}) versionOptional({_versionOptional})");
        _lastSuccessTime = Time.Real;
        _connected = true;
        DownloadingAndErrorDialog.Close(DownloadingAndErrorDialog.DialogState.NoInternet);
        CheckVersion();
    }

    private void OnNotConnected(double start, string failure)
    {
        UploadUserError("downloading_version", failure, alsoSendLogDump: false);
        Logger.Log($"{VERSION_URL} => {failure}");
        // A check begun at 10 may fail at 16 although one begun at 14 succeeded at 15; as 10 <=
        // 15, the failure is reported but the game stays connected.
        var anotherGotThrough = start <= _lastSuccessTime;
        if (anotherGotThrough)
            return;
        // Ends the pause early, so the next call may check again at once.
        _nextRetry = Time.Real;
        _connected = false;
        Brain.instance.ShowDownloadingAndErrorDialog(DownloadingAndErrorDialog.DialogState.NoInternet, failure);
    }
}
