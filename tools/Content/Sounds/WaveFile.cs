using System.Runtime.InteropServices;

namespace Quillmarsh.Content;

/// <summary>Clips as 16-bit RIFF wave files that carry the mark of what they were made from.</summary>
internal static class WaveFile
{
    private const int ChannelsAt = 22, MarkAt = 44, MarkLength = 32, SamplesAt = MarkAt + MarkLength + 8;
    private const int FormatLength = 16, Uncompressed = 1, BitsPerSample = 16;

    /// <summary>Writes the clip; with one channel when both are the same.</summary>
    public static void Write(string file, Stereo sound, byte[] mark)
    {
        var channels = sound.Left.AsSpan().SequenceEqual(sound.Right) ? 1 : 2;
        var size = sound.Length * channels * 2;
        var bytes = new byte[SamplesAt + size];
        using (var writer = new BinaryWriter(new MemoryStream(bytes)))
        {
            writer.Write("RIFF"u8);
            writer.Write(bytes.Length - 8);
            writer.Write("WAVEfmt "u8);
            writer.Write(FormatLength);
            writer.Write((short)Uncompressed);
            writer.Write((short)channels);
            writer.Write(Studio.Rate);
            writer.Write(Studio.Rate * channels * 2);
            writer.Write((short)(channels * 2));
            writer.Write((short)BitsPerSample);
            writer.Write("mark"u8);
            writer.Write(MarkLength);
            writer.Write(mark);
            writer.Write("data"u8);
            writer.Write(size);
            for (var i = 0; i < sound.Length; i++)
            {
                writer.Write((short)Math.Round(sound.Left[i] * 32767));
                if (channels == 2)
                    writer.Write((short)Math.Round(sound.Right[i] * 32767));
            }
        }
        // a build that is stopped half-way must not leave a clip that looks complete
        File.WriteAllBytes(file + ".part", bytes);
        File.Move(file + ".part", file, overwrite: true);
    }

    /// <summary>The samples of a file that <see cref="Write"/> has made.</summary>
    public static (short[] Samples, int Channels) Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        return (MemoryMarshal.Cast<byte, short>(bytes.AsSpan(SamplesAt)).ToArray(), bytes[ChannelsAt]);
    }

    /// <summary>Whether the file was made from exactly this.</summary>
    public static bool HasMark(string file, byte[] mark) =>
        File.Exists(file) && MarkOf(file) == Convert.ToHexString(mark);

    public static string MarkOf(string file)
    {
        using var stream = File.OpenRead(file);
        var head = new byte[MarkAt + MarkLength];
        stream.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
        return Convert.ToHexString(head.AsSpan(MarkAt));
    }
}
