namespace Quillmarsh.Protocol;

/// <summary>The practice network's answer to a login: who it is and the token, or words for the player.</summary>
public class LoginReply
{
    public string? id;
    public string? token;
    public string? error;

    /// <summary>Somebody is logged in.</summary>
    public bool IsLogin() => !string.IsNullOrEmpty(id) && !string.IsNullOrEmpty(token);
}
