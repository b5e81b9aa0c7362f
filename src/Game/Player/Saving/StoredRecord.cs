using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A stored player's record as text; all but old ones carry a checksum.</summary>
public readonly record struct StoredRecord(string? Checksum, string Json, bool ExactAmounts = false)
{
    private const int CHECKSUM_VERSION = 63;

    // All that an error tells of the text: errors are logged and sent, and the record holds the key to the account.
    private string Size => $"{Json.Length} characters";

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
        var old = new StoredRecord(null, text, ExactAmounts: version < CHECKSUM_VERSION);
        if (version is > 0 and < CHECKSUM_VERSION)
            return old;
        if (text.Length >= ValidatingMessage.CONST_CHECKSUM_LENGTH)
        {
            var split = Split(text);
            if (version > 0 || split.Json.StartsWith("{\"hash\":", StringComparison.Ordinal))
                return split;
            Logger.Log("I thought the json had the checksum in it, but I was wrong.");
        }
        if (version == 0)
            return old;
        error = $"Could not read checksum+json from save file. {text.Length} characters";
        Logger.LogError(error);
        return null;
    }

    /// <summary>The record, when it is whole and belongs to somebody.</summary>
    public PersistedData? Read(int expectedRandomId, out string? error)
    {
        error = null;
        if (Json.Length == 0)
            error = "read data from data file but it was empty";
        else if (!Protocol.Json.TryRead<PersistedData>(Json, out var data, out _) || data == null)
            error = "failed parsing json: data is null: " + Size;
        else
        {
            data.FillGaps();
            error = Fault(data, expectedRandomId);
            if (error == null)
            {
                Logger.Log($"loaded data successfully: ({data.GetSaveInfo()})");
                return data;
            }
        }
        return null;
    }

    private string? Fault(PersistedData data, int expectedRandomId)
    {
        if (Checksum == null && string.IsNullOrEmpty(data.hash))
            return "failed parsing json: data.hash is null or empty: " + Size;
        if (Checksum != null && !ValidatingMessage.ValidateMessage(Json, Checksum))
            return $"failed validation: json({Size}) ### checksum({Checksum})";
        data._hashesExactAmounts = ExactAmounts;
        if (Checksum == null && !data.ValidateMessage(expectedRandomId))
            return $"failed validation: json({Size}) ### hash({data.hash}) ### rid({expectedRandomId})";
        data._hashesExactAmounts = false;
        return string.IsNullOrEmpty(data.GetGuid())
            ? "loaded save succesfully but the guid was null so not going to use it."
            : null;
    }
}
