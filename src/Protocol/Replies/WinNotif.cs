namespace Quillmarsh.Protocol;

/// <summary>Another player's big win.</summary>
public class WinNotif
{
    public string? fbId;
    public string? name;

    /// <summary>What to show as the machine's name; without it, the machine's own.</summary>
    public string? displayName;
    public ulong win;
    public string? machine;
    public NotifType type;
    public DateTime timestamp;
}

public enum NotifType
{
    None,
    Tournament,
    Big,
    Mega,
    Epic,
    Vip,
    Progressive,
}
