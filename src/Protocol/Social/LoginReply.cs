namespace Quillmarsh.Protocol;

/// <summary>The practice network's answer to a login: who it is and the token, or words for the player.</summary>
public class LoginReply
{
    public string? id;
    public string? token;
    public string? error;
}
