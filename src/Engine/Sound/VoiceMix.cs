namespace Quillmarsh.Engine;

/// <summary>Adds up all voices and keeps the sum from clipping. The game and the sound thread both call it.</summary>
internal sealed class VoiceMix
{
    // Loudness changes glide over one block, 6 milliseconds, which is too fast to hear and too slow to click.
    private const int BlockFrames = 256;

    // A frame is one sample for the left ear and one for the right.
    private const int BlockSamples = BlockFrames * 2;

    private const int MostVoices = 32;

    // Clips hold 16-bit numbers, the sound card takes -1 to 1.
    private const float FromShort = 1 / 32768f;

    private readonly Lock _lock = new();
    private readonly List<Voice> _voices = new(MostVoices);
    private readonly Limiter _limiter = new();

    /// <summary>Plays a voice. When too many play, the least important of them all gives way.</summary>
    public void Add(Voice voice)
    {
        lock (_lock)
        {
            if (_voices.Count >= MostVoices)
            {
                // The lower its priority's number, the more important is a voice.
                var leastImportant = 0;
                for (var i = 1; i < _voices.Count; i++)
                    if (_voices[i].Priority > _voices[leastImportant].Priority)
                        leastImportant = i;
                if (_voices[leastImportant].Priority <= voice.Priority)
                    return;
                _voices.RemoveAt(leastImportant);
            }
            _voices.Add(voice);
        }
    }

    /// <summary>Takes ended voices away where there is no sound card, and so no mixing that would do it.</summary>
    public void DropEnded()
    {
        lock (_lock)
            _voices.RemoveAll(voice => voice.Ended);
    }

    /// <summary>Fills the samples, left and right in turn, with what all voices play next.</summary>
    public void Mix(Span<float> samples)
    {
        samples.Clear();
        lock (_lock)
            while (!samples.IsEmpty)
            {
                var block = samples[..Math.Min(samples.Length, BlockSamples)];
                for (var i = _voices.Count - 1; i >= 0; i--)
                    if (!_voices[i].AddTo(block))
                        _voices.RemoveAt(i);
                foreach (ref var sample in block)
                    sample *= FromShort;
                _limiter.Run(block);
                samples = samples[block.Length..];
            }
    }
}
