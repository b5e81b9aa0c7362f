/*
 * Walks the parts of a RIFF file, each a four-letter name, a length and that many bytes, until the
 * sample data yields a clip; other parts are passed over.
 */
using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>Reads clips of 16-bit samples.</summary>
internal static class WaveReader
{
    private const int Riff = 'R' | 'I' << 8 | 'F' << 16 | 'F' << 24;
    private const int Format = 'f' | 'm' << 8 | 't' << 16 | ' ' << 24;
    private const int Data = 'd' | 'a' << 8 | 't' << 16 | 'a' << 24;

    public static AudioClip Read(string name, ReadOnlySpan<byte> file)
    {
        var reader = new ByteReader(file);
        reader.Expect(Riff, "clip");
        reader.Take(8);
        // These hold when no format part comes before the data.
        int channels = 1, rate = 44100;
        while (true)
        {
            var part = reader.Int();
            var bytes = reader.Take(reader.Int());
            if (part == Format)
            {
                var format = new ByteReader(bytes);
                // The low half is the sample format, the high half the channel count: 0x00020001
                // >> 16 gives 2.
                channels = format.Int() >> 16;
                rate = format.Int();
            }
            else if (part == Data)
            {
                return new AudioClip { Name = name, Samples = MemoryMarshal.Cast<byte, short>(bytes).ToArray(), Channels = channels, Rate = rate };
            }
        }
    }
}
