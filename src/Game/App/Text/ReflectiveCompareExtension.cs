using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Shows any value in a log line.</summary>
public static class ReflectiveCompareExtension
{
    public static string ToFancyString(this object? val) => val == null ? "null" : Json.Write(val);
}
