using System.Text.Json;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// Keeps a login from one run to the next: apart from the saves, and readable by the player's own user only.
/// </summary>
internal static class SessionFile
{
    private static readonly JsonSerializerOptions FIELDS = new() { IncludeFields = true };

    private static string FilePath => Path.Combine(Device.Current.DataFolder, "network-session");

    /// <summary>
    /// Reads a login without a word about it, where the game's usual reader would log what it can't read.
    /// </summary>
    public static LoginReply? Parse(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<LoginReply>(text, FIELDS);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static LoginReply? Read()
    {
        try
        {
            if (!File.Exists(FilePath))
                return null;
            var session = Parse(File.ReadAllText(FilePath));
            return session?.IsLogin() == true ? session : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Keeps a login; null forgets it. When the disk refuses, the next run asks for the password.</summary>
    public static void Write(LoginReply? session)
    {
        try
        {
            File.Delete(FilePath);
            if (session == null)
                return;
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using var file = new FileStream(FilePath, options);
            JsonSerializer.Serialize(file, session, FIELDS);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogWarning("the login can't be kept: " + e.Message);
        }
    }
}
