namespace Quillmarsh.Engine;

/// <summary>Keeps a device supplied, so that no slow frame tears the sound.</summary>
internal sealed class MixerThread
{
    private const int LongestStretch = 2048;

    private readonly VoiceMix _voices;
    private volatile bool _stopped;

    public MixerThread(IAudioOutput output, VoiceMix voices)
    {
        (Output, _voices) = (output, voices);
        new Thread(Run) { IsBackground = true, Name = "sound", Priority = ThreadPriority.AboveNormal }.Start();
    }

    public IAudioOutput Output { get; }

    public void Stop() => _stopped = true;

    private void Run()
    {
        var samples = new float[LongestStretch * 2];
        try
        {
            while (!_stopped)
            {
                var frames = Math.Min(Output.Free, LongestStretch);
                if (frames <= 0)
                {
                    Thread.Sleep(3);
                    continue;
                }
                var stretch = samples.AsSpan(0, frames * 2);
                _voices.Mix(stretch);
                Output.Write(stretch);
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, "sound output");
        }
    }
}
