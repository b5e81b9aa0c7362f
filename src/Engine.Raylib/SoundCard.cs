using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Hands the mixed sound to the sound card, which fetches it on a thread of its own.</summary>
internal sealed unsafe class SoundCard : IAudioOutput, IDisposable
{
    private const int Channels = 2;

    /// <summary>What is written is heard at most this many frames later: about a twentieth of a second.</summary>
    private const int Capacity = 2048;

    // The library calls back without telling for whom, and there is one sound card.
    private static readonly float[] Ring = new float[Capacity * Channels];
    private static long _written;
    private static long _read;

    private readonly AudioStream _stream;

    private SoundCard()
    {
        _stream = LoadAudioStream(Mixer.Rate, 32, Channels);
        SetAudioStreamCallback(_stream, &Fetch);
        PlayAudioStream(_stream);
    }

    public int Free => Capacity - (int)(Volatile.Read(ref _written) - Volatile.Read(ref _read)) / Channels;

    /// <summary>Opens the sound card; null when there is none, and the game plays silently.</summary>
    public static SoundCard? Open()
    {
        if (IsLikely)
        {
            InitAudioDevice();
            if (IsAudioDeviceReady())
                return new SoundCard();
        }
        Log.Warning("There is no sound card that works; the game plays silently.");
        return null;
    }

    // Asking in vain fills the terminal with the system's own complaints.
    private static bool IsLikely =>
        !OperatingSystem.IsLinux()
        || Directory.Exists("/dev/snd")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/", "pulse/native"));

    public void Write(ReadOnlySpan<float> samples)
    {
        samples = samples[..Math.Min(samples.Length, Free * Channels)];
        var start = (int)(_written % Ring.Length);
        var first = Math.Min(samples.Length, Ring.Length - start);
        samples[..first].CopyTo(Ring.AsSpan(start));
        samples[first..].CopyTo(Ring);
        Volatile.Write(ref _written, _written + samples.Length);
    }

    public void Dispose()
    {
        // The library waits without end for a sound service that has gone.
        var closing = new Thread(Close) { IsBackground = true };
        closing.Start();
        closing.Join(TimeSpan.FromSeconds(1));
    }

    private void Close()
    {
        UnloadAudioStream(_stream);
        CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fetch(void* target, uint frames)
    {
        var wanted = new Span<float>(target, (int)frames * Channels);
        var available = wanted[..(int)Math.Min(wanted.Length, Volatile.Read(ref _written) - _read)];
        var start = (int)(_read % Ring.Length);
        var first = Math.Min(available.Length, Ring.Length - start);
        Ring.AsSpan(start, first).CopyTo(available);
        Ring.AsSpan(0, available.Length - first).CopyTo(available[first..]);
        wanted[available.Length..].Clear();
        Volatile.Write(ref _read, _read + available.Length);
    }
}
