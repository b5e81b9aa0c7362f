/*
 * Turns one recipe into stereo samples, before any mastering. Play reads each part into a Score,
 * renders the notes into a dry buffer and optional room and echo buffers, adds what echo and room
 * answer, then wraps or trims the end. Render builds each voice in a scratch buffer that the
 * instance reuses, so an instance serves one thread at a time. Performers that run side by side
 * share the measured instrument levels.
 */
using System.Collections.Concurrent;

namespace Quillmarsh.Content;

/// <summary>Plays a recipe: every note of every part, then echo and room.</summary>
internal sealed class Performer(Studio studio, Recipe recipe, string name)
{
    /// <summary>
    /// In seconds: the space kept after the last beat, and in Render the most that a layer may
    /// sound after its note ends. Stereo.Add drops what still runs past the buffer.
    /// </summary>
    private const double LongestTail = 7;

    /// <summary>
    /// Corrections in decibels. Two threads may measure the same instrument at once, but the fixed
    /// dice seed in Level lets either result stand.
    /// </summary>
    private static readonly ConcurrentDictionary<Instrument, double> Levels = [];

    private float[] _scratch = [];

    /// <summary>Renders the recipe at its raw loudness.</summary>
    public Stereo Play()
    {
        var scores = recipe.Parts.Select(Read).ToArray();
        var beats = scores.Max(score => score.Beats);
        if (recipe.Loop && scores.Any(score => Math.Abs(score.Beats - beats) > 0.001))
        {
            var lengths = recipe.Parts.Zip(scores, (part, score) => $"{part.Instrument} {score.Beats}");
            throw new InvalidDataException(
                $"the parts of a loop must be equally long, these are {string.Join(", ", lengths)} beats");
        }

        var body = (int)Math.Round(beats * 60 / recipe.Tempo * Studio.Rate);
        Stereo sound = new(body + (int)(LongestTail * Studio.Rate));
        Stereo? room = recipe.Parts.Any(part => part.Room > 0) ? new(sound.Length) : null;
        Stereo? echo = recipe.Parts.Any(part => part.Echo > 0) ? new(sound.Length) : null;
        // Each part has its own dice, seeded by sound name and index, so its variations don't
        // depend on how many draws the other parts make.
        for (var i = 0; i < scores.Length; i++)
            PlayPart(recipe.Parts[i], scores[i], new Dice(Dice.Seed(name + i)), sound, room, echo);

        if (echo != null)
            Echo.Answer(echo, sound, recipe.EchoBeats * 60 / recipe.Tempo, recipe.EchoFeedback);
        if (room != null)
            Find(studio.Rooms, recipe.Room).Answer(room, sound);
        if (recipe.Loop)
            sound.Wrap(body);
        else
            sound.Trim();
        return sound;
    }

    private Score Read(Part part)
    {
        var score = new Score(recipe, part, Find(studio.Instruments, part.Instrument));
        score.Read(part.Notes);
        return score;
    }

    private void PlayPart(Part part, Score score, Dice dice, Stereo sound, Stereo? room, Stereo? echo)
    {
        var instrument = Find(studio.Instruments, part.Instrument);
        var gain = part.Gain + Levels.GetOrAdd(instrument, Level);
        foreach (var note in score.Notes)
        {
            var start = Swung(note.Start) * 60 / recipe.Tempo + Math.Max(0, dice.Next() * 0.009 * part.Human);
            var strength = Math.Clamp(note.Strength + dice.Next() * 0.12 * part.Human, 0.1, 1);
            var held = note.Beats * 60 / recipe.Tempo;
            // Strength moves the level around the usual 0.72: a strong note at 1 gains 5.6 dB, a
            // soft one at 0.45 loses 5.4 dB.
            var level = Exact.Gain(gain + 20 * (strength - Score.UsualStrength));
            foreach (var layer in instrument.Layers)
            {
                for (var voice = 0; voice < layer.Voices; voice++)
                {
                    // the voices stand side by side, from -1 to 1
                    var side = layer.Voices > 1 ? 2.0 * voice / (layer.Voices - 1) - 1 : 0;
                    var frequency = Exact.Frequency(note.Pitch + side * layer.Spread / 100) * layer.Ratio;
                    var samples = Render(layer, frequency, held, strength, dice);
                    var at = (int)((start + layer.Delay) * Studio.Rate);
                    // Detuned voices add up in power rather than amplitude, so four voices play at
                    // half the level each.
                    var loud = level * Exact.Gain(layer.Gain) / Math.Sqrt(layer.Voices);
                    // a quarter turn leads from left to right, and the power stays the same
                    var pan = (Math.Clamp(part.Pan + side * layer.Width, -1, 1) + 1) / 8;
                    // Sine counts in turns: a centred voice has pan 1/8 and gets 0.707 on both
                    // sides, one at far left gets 1 and 0.
                    double left = loud * Exact.Sine(0.25 - pan), right = loud * Exact.Sine(pan);
                    sound.Add(samples, at, left, right);
                    if (part.Room > 0)
                        room?.Add(samples, at, left * part.Room, right * part.Room);
                    if (part.Echo > 0)
                        echo?.Add(samples, at, left * part.Echo, right * part.Echo);
                }
            }
        }
    }

    // makes all instruments equally loud, so that a part's gain says how it stands to the others
    private double Level(Instrument instrument)
    {
        var held = 1 + instrument.Layers.Max(layer => layer.Attack);
        var frequency = Exact.Frequency(Score.Pitch(instrument.Note));
        var sound = new Stereo((int)((held + 1) * Studio.Rate));
        foreach (var layer in instrument.Layers)
        {
            var samples = Render(layer, frequency * layer.Ratio, held, Score.UsualStrength, new Dice(1));
            sound.Add(samples, (int)(layer.Delay * Studio.Rate), Exact.Gain(layer.Gain), 0);
        }
        // Negated, so that adding it to a part's gain cancels the instrument's own loudness.
        return -Loudness.Of(sound, loop: false);
    }

    /// <summary>
    /// The span lies in _scratch and the next call overwrites it, so a caller must add it to its
    /// buffers before rendering again.
    /// </summary>
    private Span<float> Render(Layer layer, double frequency, double held, double strength, Dice dice)
    {
        var seconds = Math.Min(Shaper.Length(layer, frequency, held), held + LongestTail);
        var length = (int)(seconds * Studio.Rate) + 1;
        if (_scratch.Length < length)
            _scratch = new float[length * 2];
        var samples = _scratch.AsSpan(0, length);
        Tone.Fill(samples, layer, frequency, strength, dice);
        Shaper.Apply(samples, layer, frequency, held, strength);
        return samples;
    }

    private double Swung(double beat)
    {
        // With Swing 0.2, beat 0.25 has place 0.5 and moves to 0.30; beat 0.5 has place 0 and
        // stays.
        var placeInHalfBeat = beat * 2 - Math.Floor(beat * 2);
        var isSecondQuarter = Math.Abs(placeInHalfBeat - 0.5) < 0.01;
        return isSecondQuarter ? beat + recipe.Swing / 4 : beat;
    }

    private static T Find<T>(Dictionary<string, T> all, string name) =>
        all.TryGetValue(name, out var found)
            ? found
            : throw new InvalidDataException($"there is no {typeof(T).Name.ToLowerInvariant()} \"{name}\"");
}
