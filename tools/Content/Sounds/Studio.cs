using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmarsh.Content;

/// <summary>What all recipes share: instruments, rooms and the rules for each kind of sound.</summary>
internal sealed record Studio
{
    /// <summary>Samples a second of every clip.</summary>
    public const int Rate = 44100;

    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase) },
    };

    public required Dictionary<string, Kind> Kinds { get; init; }
    public required Dictionary<string, Room> Rooms { get; init; }
    public Dictionary<string, Instrument> Instruments { get; init; } = [];

    /// <summary>Reads a data file; a word that means nothing is an error.</summary>
    public static T Read<T>(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(file), Options)!;
        }
        catch (JsonException e)
        {
            throw new ContentException($"{file}({e.LineNumber + 1},{e.BytePositionInLine + 1})", e.Message);
        }
    }
}

/// <summary>The rules for one kind of sound.</summary>
/// <param name="Loudness">Of the loudest fifth of a second, or of a whole loop, in decibels; full scale is 0.</param>
/// <param name="Longest">The greatest length in seconds.</param>
/// <param name="Glue">Whether loud passages are gently held back.</param>
internal sealed record Kind(double Loudness, double Longest, bool Glue = false);
