using Quillmarsh.Engine;

namespace Quillmarsh.Content;

/// <summary>Packs the synthesiser's clips for <see cref="SoundFile"/>, to a tenth of their size.</summary>
internal static class SoundPacker
{
    /// <summary>Raise it when the same clips shall come out differently.</summary>
    private const string Revision = "2";
    private const int BitsPerSecondAndChannel = 80_000;

    // Before the sound begins the codec hears so many frames, in which it settles.
    private const int LeadIn = 4 * SoundFile.PacketFrames;

    // The most bytes that the codec makes of a packet.
    private const int LargestPacket = 1275;

    public static void Run(string clipFolder, OutputFolder output)
    {
        // The longest first, so that no core ends up alone with a piece of music.
        var clips = new DirectoryInfo(clipFolder).GetFiles("*.wav")
            .OrderByDescending(clip => clip.Length)
            .ThenBy(clip => clip.Name, StringComparer.Ordinal)
            .Select(clip => clip.FullName);
        output.MakeAll(clips.Select(clip => (
            Name: $"sounds/{Path.GetFileNameWithoutExtension(clip)}.sound",
            Key: OutputFolder.Key(Revision, WaveFile.MarkOf(clip)),
            Make: (Func<byte[]>)(() => Pack(clip)))));
    }

    private static byte[] Pack(string clip)
    {
        var (samples, channels) = WaveFile.Read(clip);
        var frames = samples.Length / channels;
        var diesAway = samples.TakeLast(8).All(sample => sample is > -8 and < 8);
        using var encoder = SoundFile.NewEncoder(channels);
        encoder.Bitrate = BitsPerSecondAndChannel * channels;
        encoder.Complexity = 5;
        var skipped = LeadIn + encoder.Lookahead;
        var file = new ByteWriter();
        file.Int(SoundFile.Mark, frames, channels, Studio.Rate, skipped);
        var block = new short[SoundFile.PacketFrames * channels];
        var packet = new byte[LargestPacket];
        for (var at = 0; at < frames + skipped; at += SoundFile.PacketFrames)
        {
            for (var i = 0; i < block.Length; i++)
                block[i] = SampleAt((at - LeadIn) * channels + i);
            var length = encoder.Encode(block, SoundFile.PacketFrames, packet, packet.Length);
            file.Int(length);
            file.Bytes(packet.AsSpan(0, length));
        }
        return file.ToArray();

        // A sound that dies away has silence around it, and a loop has the loop itself, which leaves no seam.
        short SampleAt(int place)
        {
            var isOutside = place < 0 || place >= samples.Length;
            if (isOutside && diesAway) return 0;
            var inLoop = place % samples.Length;
            return samples[inLoop < 0 ? inLoop + samples.Length : inLoop];
        }
    }
}
