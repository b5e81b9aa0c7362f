using System.Runtime.InteropServices;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class PackedSoundTests
{
    [Fact]
    public void Packed_music_sounds_as_it_was_played_also_across_the_seam_of_its_loop()
    {
        World.Begin();
        GameContent.Mount();
        var clip = Assets.Load<AudioClip>("halvenrun-music")!;
        var file = File.ReadAllBytes(Path.Combine(GameContent.Find(), "..", "sounds", "halvenrun-music.wav"));
        // After the file's header, each frame has two bytes for the left and two for the right.
        var played = MemoryMarshal.Cast<byte, short>(file.AsSpan(^(clip.Frames * 4)));
        var source = new Node().Add<AudioSource>();
        source.Clip = clip;
        source.Loop = true;
        source.Play();
        World.Step(0.01f);
        clip.Samples.Prepare();
        Assert.True(SpinWait.SpinUntil(() => clip.Samples.ReadyFrames == clip.Frames, TimeSpan.FromMinutes(1)));

        var heard = new float[played.Length + 4096];
        Mixer.Mix(heard);

        // Music that came one frame too early or late would have less than 15 decibels, and at the seam hardly one.
        Assert.InRange(Fidelity(heard, played, 0, played.Length), 18, 200);
        Assert.InRange(Fidelity(heard, played, played.Length - 512, 1024), 15, 200);
    }

    /// <summary>By how many decibels the music stands above what packing has added to it.</summary>
    private static double Fidelity(float[] heard, ReadOnlySpan<short> played, int from, int count)
    {
        double shared = 0, heardPower = 0, playedPower = 0;
        for (var i = from; i < from + count; i++)
        {
            double a = heard[i], b = played[i % played.Length];
            shared += a * b;
            heardPower += a * a;
            playedPower += b * b;
        }
        var shareOfMusic = shared * shared / (heardPower * playedPower);
        return -10 * Math.Log10(1 - shareOfMusic);
    }
}
