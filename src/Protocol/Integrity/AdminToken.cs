using System.Security.Cryptography;
using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>The secret by which a caller shows that he is an administrator.</summary>
public static class AdminToken
{
    /// <summary>A new token, short enough to be typed from the screen.</summary>
    public static string Make() => RandomNumberGenerator.GetHexString(16, lowercase: true);

    /// <summary>
    /// The token in QUILLMARSH_ADMIN_TOKEN, which a game shares with a server that runs apart from it.
    /// </summary>
    public static string? FromEnvironment()
    {
        var token = Environment.GetEnvironmentVariable("QUILLMARSH_ADMIN_TOKEN");
        return string.IsNullOrEmpty(token) ? null : token;
    }

    /// <summary>Compares in a time that tells nothing; where no token is set, none fits.</summary>
    public static bool Fits(string? token, string? given) =>
        !string.IsNullOrEmpty(token)
            && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token),
                Encoding.UTF8.GetBytes(given ?? ""));
}
