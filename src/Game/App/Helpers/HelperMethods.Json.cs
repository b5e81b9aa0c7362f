using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>Reads a record; null, with a warning in the log, when the text does not hold one.</summary>
    public static T? ParseJson<T>(string? json)
    {
        if (Json.TryRead<T>(json, out var value, out var error)) return value;
        // the text itself may be a save or a receipt
        Logger.LogWarning($"could not parse json: {json?.Length ?? 0} letters for {typeof(T).Name}: {error}");
        return default;
    }

    public static string WriteJson<T>(T obj) => Json.Write(obj);

    /// <summary>The 12-character checksum of a text.</summary>
    public static string GetValidatingMessageHash(string source) => SimpleHash.Checksum(source);
}
