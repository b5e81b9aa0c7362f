namespace Quillmarsh.Engine;

/// <summary>
/// One clip being played. The game sets where its loudness and speed shall go, the mixer glides there.
/// </summary>
internal sealed class Voice(AudioClip clip, double from, int priority, Voice? leader = null)
{
    private readonly ClipSamples _samples = clip.Samples;
    private readonly int _channels = clip.Channels;
    private readonly int _frames = clip.Frames;
    private readonly double _rate = clip.Rate;
    private double _cursor = from * clip.Rate;

    // A clip that begins in its middle is faded in; one that begins at its start keeps its attack.
    private bool _jumpsToVolume = from <= 0;
    private float _left;
    private float _right;

    public int Priority => priority;

    public volatile float Left;
    public volatile float Right;
    public volatile float Pitch = 1;
    public volatile bool Loop;

    /// <summary>Set to let it fade out and end.</summary>
    public volatile bool Ended;

    /// <summary>Adds its next stretch to the mix; false when nothing more will come.</summary>
    public bool AddTo(Span<float> mix)
    {
        // The mix takes later voices first, so the leader still stands at the start of this stretch.
        if (leader != null)
            _cursor = leader._cursor / leader._rate * _rate % _frames;
        _samples.Prepare();
        // Rather more than this stretch takes; until that is unpacked, the voice waits.
        var needed = Math.Min(_frames, _cursor + 2 + mix.Length * Pitch);
        if (_samples.ReadyFrames < needed)
            return !Ended;
        var fadesOut = Ended;
        var left = fadesOut ? 0 : Left;
        var right = fadesOut ? 0 : Right;
        if (_jumpsToVolume)
        {
            _left = left;
            _right = right;
            _jumpsToVolume = false;
        }
        var frames = mix.Length / 2;
        var stepLeft = (left - _left) / frames;
        var stepRight = (right - _right) / frames;
        var gainLeft = _left;
        var gainRight = _right;
        var cursor = _cursor;
        var samples = _samples.Values;
        // The right ear's sample follows the left one's; a clip with one channel gives both the same.
        var toRight = _channels - 1;
        var step = Pitch * _rate / Mixer.Rate;
        var loop = Loop;
        _left = left;
        _right = right;
        for (var i = 0; i + 1 < mix.Length; i += 2)
        {
            if (cursor >= _frames)
            {
                if (!loop || _frames == 0)
                    return false;
                cursor %= _frames;
            }
            gainLeft += stepLeft;
            gainRight += stepRight;
            var at = (int)cursor;
            var next = at + 1;
            if (next >= _frames)
                next = loop ? 0 : at;
            var between = (float)(cursor - at);
            var a = at * _channels;
            var b = next * _channels;
            mix[i] += (samples[a] + (samples[b] - samples[a]) * between) * gainLeft;
            mix[i + 1] += (samples[a + toRight] + (samples[b + toRight] - samples[a + toRight]) * between) * gainRight;
            cursor += step;
        }
        _cursor = cursor;
        return !Ended;
    }
}
