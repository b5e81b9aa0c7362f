using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The game's one client of its server; each exchange is a routine that goes on until it succeeds.</summary>
public partial class RemoteSaves : Component
{
    /// <summary>The server's code for a player whose account lives on another device.</summary>
    public const int DEVICEID_GUID_MISMATCH_ERROR_INT = -101;
    public const string DEVICEID_GUID_MISMATCH_ERROR = "-101";

    /// <summary>Requests made this early tell the server to bind the device to the player.</summary>
    public const float DEVICEID_GUID_REGISTER_GAME_START_TIME = 30;

    public static RemoteSaves? instance;

    /// <summary>Set until the server has accepted a save; ordinary saves wait for that.</summary>
    public static bool _firstSave = true;

    /// <summary>Set while the account lives on another device: nothing of value goes out.</summary>
    public bool _apiLocked;

    protected override void OnCreated()
    {
        instance = this;
        _currentS3Server = (int)_s3Server;
    }

    /// <summary>Locks the exchanges, until the player claims the account for this device.</summary>
    public void ShowDeviceGuidConflictScreen()
    {
        Logger.LogWarning("ShowDeviceGuidConflictScreen: now _apiLocked!");
        _apiLocked = true;
    }

    /// <summary>Forgets the requests of the player who played until now; the next save asks for everything.</summary>
    public void ResetData()
    {
        _saving = false;
        _next = null;
        _uploadUserTrackingData = null;
        _getTournaments = true;
        _nextGiftCheckTime = 0;
        _fetchingTournaments = false;
        _postingScore = false;
        _unansweredScores.Clear();
        _PostTournamentScoreFinal.Clear();
    }

    private static bool IsReady => Brain.FullyLoaded && DataPersister.HasGuid;

    /// <summary>Why a request brought no text, or null when it did.</summary>
    private static string? Failure(WebRequest request, string whenEmpty) =>
        request.Error ?? (request.Text.Length == 0 ? whenEmpty : null);

    private static IWait Pause(double least, double most) =>
        Wait.Seconds(least + (most - least) * Dice.Shared.NextDouble());

    private static string Reachability => Device.Current.IsOnline ? "online" : "offline";

    private static TrackingEvent Timing(string request, double seconds) => new(TrackingEventCategory.debug)
    {
        sub1 = TrackingEventSub1.download_time,
        sub6 = request,
        val = seconds,
        cnt = 1,
    };

    // A reply can hold the player's guid or record, so the log gets its length only.
    private static string Unread(string reply) => $"{reply.Length} characters";
}
