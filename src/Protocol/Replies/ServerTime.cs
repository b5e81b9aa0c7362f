/*
 * Carries a clock reading, with dt alone as its hash text.
 */
namespace Quillmarsh.Protocol;

/// <summary>The server's clock.</summary>
public class ServerTime : EncryptedMessage
{
    /// <summary>
    /// Until something sets it, this holds the moment of construction.
    /// </summary>
    public DateTime dt = DateTime.UtcNow;

    /// <summary>The device that asked.</summary>
    public string? d;

    public override string GetHashMessage() => WireText.Date(dt);

    public override string ToString() => $"rid={rid}, dt={dt}, d={d}, hash={hash}";
}
