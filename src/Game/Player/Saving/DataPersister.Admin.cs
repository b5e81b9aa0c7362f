namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    private static bool _isAdmin;

    /// <summary>Whether this device may see the developers' controls and choose its game server.</summary>
    public static bool IsAdmin
    {
        get => OptionsScreen._allowAdmin && _isAdmin;
        set => _isAdmin = value;
    }

    // a setting of the build: device ids separated by blanks
    private static HashSet<string> AdminDeviceIds =>
        [.. (Environment.GetEnvironmentVariable("QUILLMARSH_ADMIN_DEVICES") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries)];
}
