namespace Quillmarsh.Engine;

/// <summary>Adds up all voices and keeps the sum from clipping. The game and the sound thread both call it.</summary>
internal sealed class VoiceMix
{
    // Loudness changes glide over one block, 6 milliseconds, which is too fast to hear and too slow to click.
    private const int BlockFrames = 256;
    private const int MostVoices = 32;
    private const float FromShort = 1 / 32768f;

    private readonly Lock _lock = new();
    private readonly List<Voice> _voices = new(MostVoices);
    private readonly Limiter _limiter = new();

    public void Add(Voice voice)
    {
        lock (_lock)
        {
            if (_voices.Count >= MostVoices)
            {
                var least = 0;
                for (var i = 1; i < _voices.Count; i++)
                    if (_voices[i].Priority > _voices[least].Priority)
                        least = i;
                if (_voices[least].Priority <= voice.Priority)
                    return;
                _voices.RemoveAt(least);
            }
            _voices.Add(voice);
        }
    }

    /// <summary>Without a sound card no mixing takes ended voices away, and they would keep their clips.</summary>
    public void DropEnded()
    {
        lock (_lock)
            _voices.RemoveAll(voice => voice.Ended);
    }

    public void Mix(Span<float> samples)
    {
        samples.Clear();
        lock (_lock)
            while (!samples.IsEmpty)
            {
                var block = samples[..Math.Min(samples.Length, BlockFrames * 2)];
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
