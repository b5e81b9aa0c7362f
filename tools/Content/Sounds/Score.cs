using System.Globalization;

namespace Quillmarsh.Content;

/// <summary>A note: when and how long in beats, how high, and how strong from 0 to 1.</summary>
internal readonly record struct Note(double Start, double Beats, int Pitch, double Strength);

/// <summary>
/// Reads notes written as text: <c>D5:1/2 E5 F#5+A5:2! - x? [tune]*2</c>. A length in beats holds until the next one,
/// "+" joins a chord, "-" rests, "x" plays the instrument's own note, "!" is strong, "?" soft, [tune] is a pattern.
/// </summary>
internal sealed class Score(Recipe recipe, Part part, Instrument instrument)
{
    private static readonly string[] Names = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];
    private static readonly string[] Scale = ["D", "E", "F#", "A", "B"];

    /// <summary>The strength of a note that is neither strong nor soft.</summary>
    public const double UsualStrength = 0.72;

    /// <summary>The notes in order of time.</summary>
    public List<Note> Notes { get; } = [];

    /// <summary>The length of everything read so far, in beats.</summary>
    public double Beats { get; private set; }

    /// <summary>Adds the notes of a text.</summary>
    public void Read(string text)
    {
        var length = 1.0;
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word[0] == '[')
            {
                ReadPattern(word);
                continue;
            }
            var strength = UsualStrength;
            if (word.Contains('?'))
                strength = 0.45;
            if (word.Contains('!'))
                strength = 1;
            var parts = word.Replace("!", "").Replace("?", "").Split(':');
            if (parts.Length > 1)
                length = Length(parts[1]);
            if (parts[0] != "-")
            {
                foreach (var name in parts[0].Split('+'))
                    Notes.Add(new Note(Beats, length, PitchInPart(name), strength));
            }
            Beats += length;
        }
    }

    private void ReadPattern(string word)
    {
        var end = word.IndexOf(']');
        if (end < 0 || !recipe.Patterns.TryGetValue(word[1..end], out var pattern))
            throw new InvalidDataException($"there is no pattern {word}");
        var times = end + 1 < word.Length ? int.Parse(word[(end + 2)..], CultureInfo.InvariantCulture) : 1;
        for (var i = 0; i < times; i++)
            Read(pattern);
    }

    private static double Length(string text)
    {
        var parts = text.Split('/');
        var value = double.Parse(parts[0], CultureInfo.InvariantCulture);
        return parts.Length > 1 ? value / double.Parse(parts[1], CultureInfo.InvariantCulture) : value;
    }

    private int PitchInPart(string name)
    {
        if (name == "x")
            name = instrument.Note;
        else if (instrument.Pitched && !Scale.Contains(name[..^1]))
            throw new InvalidDataException(
                $"{part.Instrument} plays {name}, which is outside the game's scale ({string.Join(' ', Scale)})");
        return Pitch(name) + 12 * part.Octave;
    }

    /// <summary>The number of a note such as F#4, in semitones; A4 is 69.</summary>
    public static int Pitch(string name)
    {
        var place = Array.IndexOf(Names, name[..^1]);
        if (place < 0 || !char.IsAsciiDigit(name[^1]))
            throw new InvalidDataException($"\"{name}\" is no note");
        return 12 * (name[^1] - '0' + 1) + place;
    }
}
