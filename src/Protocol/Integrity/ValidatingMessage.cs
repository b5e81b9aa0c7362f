using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>A record that carries a hash of its own fields and, when asked for, a request id.</summary>
public class ValidatingMessage
{
    /// <summary>How many characters stand before a text that is sent with its checksum.</summary>
    public const int CONST_CHECKSUM_LENGTH = 12;

    public string? hash;
    public int rid;

    /// <summary>The fields that the hash covers, as one text.</summary>
    public virtual string GetHashMessage() => "";

    /// <summary>The hash message with the request id behind it, when there is one.</summary>
    public string GetHashMessageInternal() =>
        rid == 0 ? GetHashMessage() : GetHashMessage() + "," + WireText.Whole(rid);

    /// <summary>The hash that the record should carry as it stands.</summary>
    public string GetHash() => SimpleHash.Hash(Encoding.Unicode.GetBytes(GetHashMessageInternal()));

    /// <summary>Stores the hash; call it after the last change.</summary>
    public void SetHash() => hash = GetHash();

    /// <summary>Whether a received record is whole and answers the request with this id (0: any).</summary>
    public bool ValidateMessage(int expectedRandomId)
    {
        var expected = GetHash();
        var isWhole = expected == hash;
        var isAnswer = expectedRandomId == 0 || expectedRandomId == rid;
        if (isWhole && isAnswer)
            return true;
        var kind = isWhole ? "rid" : "hash";
        // What was hashed holds the guid, which opens the player's record.
        ProtocolLog.Error($"ValidateMessage failed: type({GetType().Name}), kind({kind}), "
            + $"clientGameVersion({DataVersion.CURRENT}), rid(us:{expectedRandomId} vs them:{rid}), "
            + $"hash(us:{expected} vs them:{hash}), internalHash({GetHashMessageInternal().Length} characters)");
        return false;
    }

    /// <summary>Whether a text still has the checksum that it was stored with.</summary>
    public static bool ValidateMessage(string json, string checksum)
    {
        if (SimpleHash.Checksum(json) == checksum)
            return true;
        ProtocolLog.Error("ValidateMessage failed! static");
        return false;
    }
}
