namespace Quillmarsh.Game;

/// <summary>What a social network answered: its text, or what went wrong.</summary>
public sealed record NetworkResult(string? RawResult, string? Error = null);

/// <summary>What the game asks of a social network. Answers come on the main thread.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    /// <summary>Who is logged in, if anybody.</summary>
    string? UserId { get; }

    /// <summary>The proof of the login, which belongs into no log and no save.</summary>
    string? AccessToken { get; }

    /// <summary>Starts, with whoever stayed logged in from an earlier run.</summary>
    void Init(Action done);

    /// <summary>Asks the player to log in and to grant those permissions.</summary>
    void LogIn(string[] permissions, Action<NetworkResult> done);

    void LogOut();

    /// <summary>Tells the network that the player has come to the game.</summary>
    void ActivateApp();

    /// <summary>Asks for "/me", "/me/permissions" or "/" and somebody's id.</summary>
    void Query(string path, string fields, Action<NetworkResult> done);

    /// <summary>Asks for the link by which the game was started.</summary>
    void GetAppLink(Action<NetworkResult> done);
}
