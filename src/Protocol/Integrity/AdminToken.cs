using System.Security.Cryptography;
using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>The secret by which a caller shows that he is an administrator.</summary>
public static class AdminToken
{
    /// <summary>A new one, short enough to be typed from the screen.</summary>
    public static string Make() => RandomNumberGenerator.GetHexString(16, lowercase: true);

    /// <summary>The one in QUILLMARSH_ADMIN_TOKEN, which a game shares with a server that runs apart from it.</summary>
    public static string? FromEnvironment() =>
        Environment.GetEnvironmentVariable("QUILLMARSH_ADMIN_TOKEN") is { Length: > 0 } token ? token : null;

    /// <summary>Compares in a time that tells nothing; where no token is set, none fits.</summary>
    public static bool Fits(string? token, string? given) =>
        !string.IsNullOrEmpty(token)
            && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token),
                Encoding.UTF8.GetBytes(given ?? ""));
}
