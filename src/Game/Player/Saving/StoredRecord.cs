using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A stored player's record as text.</summary>
/// <param name="Checksum">Null in old files, whose record holds a hash instead.</param>
/// <param name="Json">The record.</param>
/// <param name="ExactAmounts">The hash was made from every decimal of the amounts, as in old files.</param>
public readonly record struct StoredRecord(string? Checksum, string Json, bool ExactAmounts = false)
{
    // The first data version whose files carry a checksum.
    private const int CHECKSUM_VERSION = 63;

    // All that an error tells of the text: errors are logged and sent, and the record holds the key to the account.
    private string LengthForLog => $"{Json.Length} characters";

    /// <summary>Takes a text apart that is a checksum followed by JSON.</summary>
    public static StoredRecord Split(string text) =>
        new(text[..ValidatingMessage.CONST_CHECKSUM_LENGTH], text[ValidatingMessage.CONST_CHECKSUM_LENGTH..]);

    /// <summary>A save that the server sent; none when there is no text.</summary>
    public static StoredRecord? FromServer(string? text, out string? error)
    {
        error = null;
        if (text?.Length > ValidatingMessage.CONST_CHECKSUM_LENGTH)
            return Split(text);
        if (text is not (null or "null" or ""))
            error = $"failed validation: json is too short: {text.Length} characters";
        return null;
    }

    /// <summary>Reads a slot's text as clients of a data version wrote it; 0 when the version is not known.</summary>
    public static StoredRecord? FromSlot(string text, int version, out string? error)
    {
        error = null;
        var withoutChecksum = new StoredRecord(Checksum: null, text, ExactAmounts: version < CHECKSUM_VERSION);
        if (version is > 0 and < CHECKSUM_VERSION)
            return withoutChecksum;
        if (text.Length >= ValidatingMessage.CONST_CHECKSUM_LENGTH)
        {
            var split = Split(text);
            if (version > 0 || split.Json.StartsWith("{\"hash\":", StringComparison.Ordinal))
                return split;
            Logger.Log("I thought the json had the checksum in it, but I was wrong.");
        }
        if (version == 0)
            return withoutChecksum;
        error = $"Could not read checksum+json from save file. {text.Length} characters";
        Logger.LogError(error);
        return null;
    }

    /// <summary>The record, when it is whole and belongs to somebody; 0 takes it from any request.</summary>
    public PersistedData? Read(int expectedRandomId, out string? error)
    {
        if (Json.Length == 0)
        {
            error = "read data from data file but it was empty";
            return null;
        }
        if (!Protocol.Json.TryRead<PersistedData>(Json, out var data, out _) || data == null)
        {
            error = "failed parsing json: data is null: " + LengthForLog;
            return null;
        }
        data.FillGaps();
        error = Fault(data, expectedRandomId);
        if (error != null)
            return null;
        Logger.Log($"loaded data successfully: ({data.GetSaveInfo()})");
        return data;
    }

    private string? Fault(PersistedData data, int expectedRandomId)
    {
        if (Checksum == null && string.IsNullOrEmpty(data.hash))
            return "failed parsing json: data.hash is null or empty: " + LengthForLog;
        if (Checksum != null && !ValidatingMessage.ValidateMessage(Json, Checksum))
            return $"failed validation: json({LengthForLog}) ### checksum({Checksum})";
        data._hashesExactAmounts = ExactAmounts;
        if (Checksum == null && !data.ValidateMessage(expectedRandomId))
            return $"failed validation: json({LengthForLog}) ### hash({data.hash}) ### rid({expectedRandomId})";
        data._hashesExactAmounts = false;
        return string.IsNullOrEmpty(data.GetGuid())
            ? "loaded save succesfully but the guid was null so not going to use it."
            : null;
    }
}
