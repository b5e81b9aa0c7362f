using System.Security.Cryptography;
using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>A guid is the key to its account, so others get a lasting alias that doesn't lead back to it.</summary>
public static class PublicId
{
    public static string Of(string guid) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes("alias " + guid)), 0, 16);
}
