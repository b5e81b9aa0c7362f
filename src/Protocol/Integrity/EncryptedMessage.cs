using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>A record that can travel enciphered, with a checksum in front of its JSON.</summary>
public class EncryptedMessage : ValidatingMessage
{
    private static readonly UTF8Encoding Strict =
        new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>
    /// Reads an enciphered reply; null when anything about it is wrong. The text is UTF-8, whatever the flag says.
    /// </summary>
    public static T? DecryptMessageV2<T>(string? msg, bool utf8 = true) where T : class
    {
        var type = typeof(T).Name;
        var bytes = SimpleEncryption.DecryptBytes(msg);
        if (bytes == null)
            return Fail<T>(msg, $"decryption: {type}");

        string checksum, json;
        try
        {
            checksum = Strict.GetString(bytes, 0, CONST_CHECKSUM_LENGTH);
        }
        catch (ArgumentException e)
        {
            return Fail<T>(msg, $"failed getting checksum: {e.GetType().Name}, {e.Message}, {type}");
        }
        try
        {
            json = Strict.GetString(bytes, CONST_CHECKSUM_LENGTH, bytes.Length - CONST_CHECKSUM_LENGTH);
        }
        catch (ArgumentException e)
        {
            return Fail<T>(msg, $"failed getting json: {e.GetType().Name}, {e.Message}, {type}");
        }
        if (json.Length == 0)
            return Fail<T>(msg, $"failed getting json: {type}");
        if (SimpleHash.Checksum(json) != checksum)
            return Fail<T>(msg, $"checksum doesnt match! cheater? {type}");
        return Json.TryRead<T>(json, out var value, out _) && value != null
            ? value
            : Fail<T>(msg, $"decrypt success but json parse failed: {type}");
    }

    /// <summary>The enciphered form that <see cref="DecryptMessageV2{T}"/> reads.</summary>
    public static string EncryptMessageV2(object message)
    {
        var json = Json.Write(message);
        return Convert.ToBase64String(SimpleEncryption.Apply(Encoding.UTF8.GetBytes(SimpleHash.Checksum(json) + json)));
    }

    // A reply can hold the player's guid and record, so the log gets its length only.
    private static T? Fail<T>(string? msg, string reason) where T : class
    {
        ProtocolLog.Info($"DecryptMessageV2: {reason}, {msg?.Length ?? 0} characters");
        return null;
    }
}
