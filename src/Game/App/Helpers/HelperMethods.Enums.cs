namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>The member named by the text, or by its decimal value; an unknown name throws.</summary>
    public static T ParseEnum<T>(string value, bool ignoreCase = false) where T : struct, Enum =>
        Enum.Parse<T>(value, ignoreCase);

    /// <summary>Whether the text names a declared member.</summary>
    public static bool TryParseEnum<T>(string? data, out T result, bool ignoreCase = false) where T : struct, Enum =>
        Enum.TryParse(data, ignoreCase, out result) && Enum.IsDefined(result);
}
