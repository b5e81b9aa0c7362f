namespace Quillmarsh.Engine;

/// <summary>Keeps a device supplied, so that no slow frame tears the sound.</summary>
internal sealed class MixerThread(IAudioOutput output, VoiceMix voices)
{
    private const int LongestStretch = 2048;

    public IAudioOutput Output => output;

    /// <summary>Feeds the device until the mixer has another thread, or none.</summary>
    public void Start() =>
        new Thread(Run) { IsBackground = true, Name = "sound", Priority = ThreadPriority.AboveNormal }.Start();

    private void Run()
    {
        var samples = new float[LongestStretch * 2];
        try
        {
            while (Mixer.IsFedBy(this))
            {
                var frames = Math.Min(output.Free, LongestStretch);
                if (frames <= 0)
                {
                    Thread.Sleep(3);
                    continue;
                }
                var stretch = samples.AsSpan(0, frames * 2);
                voices.Mix(stretch);
                output.Write(stretch);
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, "sound output");
        }
    }
}
