using Concentus;

namespace Quillmarsh.Engine;

/// <summary>A packed clip: a head, then Opus packets, each behind its length.</summary>
public static class SoundFile
{
    public const int Mark = 'Q' | 'S' << 8 | 'N' << 16 | 1 << 24;
    public const int PacketFrames = 960;

    // The codec knows no 44.1 kHz. It is told this rate, and gives back the samples that it got.
    private const int CodecRate = 48000;

    // The same sound on every machine, whatever libraries it has.
    static SoundFile() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    public static IOpusEncoder NewEncoder(int channels) => OpusCodecFactory.CreateEncoder(CodecRate, channels,
        Concentus.Enums.OpusApplication.OPUS_APPLICATION_RESTRICTED_LOWDELAY);

    /// <summary>The file is read again whenever the clip is unpacked, so that a silent clip takes no memory.</summary>
    internal static AudioClip Read(string name, Func<byte[]> read)
    {
        var file = read();
        var head = new ByteReader(file);
        head.Expect(Mark, "clip");
        var frames = head.Int();
        var channels = head.Int();
        var rate = head.Int();
        if (channels is not (1 or 2) || frames < 0 || frames / PacketFrames > file.Length)
            throw new InvalidDataException("A packed clip is damaged.");
        return new AudioClip(name, frames, channels, rate, samples => Unpack(read(), frames, channels, samples));
    }

    private static void Unpack(byte[] file, int frames, int channels, ClipSamples samples)
    {
        // The packets follow mark, frames, channels and rate.
        var packets = new ByteReader(file.AsSpan(16));
        using var decoder = OpusCodecFactory.CreateDecoder(CodecRate, channels);
        samples.Values = new short[frames * channels];
        Span<short> packet = stackalloc short[PacketFrames * channels];
        // The codec begins with frames of its own, which are no part of the clip.
        var lead = packets.Int();
        for (var at = -lead; at < frames; at += PacketFrames)
        {
            decoder.Decode(packets.Take(packets.Count()), packet, PacketFrames, decode_fec: false);
            var from = Math.Max(at, 0);
            var to = Math.Min(at + PacketFrames, frames);
            if (to <= from)
                continue;
            packet[((from - at) * channels)..((to - at) * channels)].CopyTo(samples.Values.AsSpan(from * channels));
            samples.ReadyFrames = to;
        }
    }
}
