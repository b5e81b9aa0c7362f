namespace Quillmarsh.Engine;

/// <summary>
/// A clip's samples, which one thread may still be filling in from the front while another plays them.
/// </summary>
public sealed class ClipSamples(Action<ClipSamples>? unpack)
{
    private Action<ClipSamples>? _unpack = unpack;
    private volatile int _readyFrames;

    /// <summary>How many frames are unpacked already.</summary>
    public int ReadyFrames { get => _readyFrames; internal set => _readyFrames = value; }

    internal short[] Values { get; set; } = [];

    /// <summary>Begins to unpack, unless that has begun.</summary>
    public void Prepare()
    {
        if (_unpack != null && Interlocked.Exchange(ref _unpack, null) is { } work)
            Start(work);
    }

    private void Start(Action<ClipSamples> work) => Task.Run(() => work(this));
}
