namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    /// <summary>The administrators' devices; QUILLMARSH_ADMIN_DEVICES names them, with blanks between.</summary>
    public static HashSet<string> _adminDeviceIds =
        [.. (Environment.GetEnvironmentVariable("QUILLMARSH_ADMIN_DEVICES") ?? "")
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)];

    private static bool _isAdmin;

    /// <summary>Whether this device may see the developers' controls and choose its game server.</summary>
    public static bool IsAdmin
    {
        get => OptionsScreen._allowAdmin && _isAdmin;
        set => _isAdmin = value;
    }
}
