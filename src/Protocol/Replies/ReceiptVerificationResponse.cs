/*
 * Carries the verdict on one receipt and builds the text for its checksum.
 */
namespace Quillmarsh.Protocol;

/// <summary>Whether a purchase was real.</summary>
public class ReceiptVerificationResponse : ValidatingMessage
{
    public string? guid;
    public bool valid;
    public string? deviceId;
    public string? receiptId;
    public bool sandbox;

    /// <summary>
    /// "True" follows deviceId without a comma; a false sandbox adds nothing.
    /// </summary>
    public override string GetHashMessage() =>
        string.Join(',', receiptId, valid, guid, deviceId) + (sandbox ? "True" : "");
}
