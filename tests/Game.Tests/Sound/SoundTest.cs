/*
 * Gives sound tests a player and a music controller built from bare nodes, without any game
 * content. The constructor starts the world, holds the clock, switches both sound groups on and
 * makes one step; after that, time passes only as a test calls Step.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>A sound service with both groups on, on a clock that the test steps.</summary>
public abstract class SoundTest
{
    protected SoundTest()
    {
        World.Begin(typeof(AudioPlayer).Assembly);
        Steady.Hold();
        Player = new Node("AudioPlayer").Add<AudioPlayer>();
        Controller = new Node("music").Add<MusicController>();
        Player.SetGroupEnabled(AudioPlayer.SoundGroup.Music, status: true, fadeMixer: false);
        Player.SetGroupEnabled(AudioPlayer.SoundGroup.Important, status: true, fadeMixer: false);
        // Read once, here; the properties below filter or index this list.
        Sources = Player.Node.GetAllBelow<AudioSource>();
        World.Step(0.05f);
    }

    protected AudioPlayer Player { get; }
    protected MusicController Controller { get; }
    protected List<AudioSource> Sources { get; }
    protected AudioSource Music => Sources[0];
    protected IEnumerable<AudioSource> Playing => Sources.Where(source => source.IsPlaying);

    protected static SoundClip Sound(string name, double seconds = 1, bool looping = false, string? mixer = null) =>
        new() { _audioClip = Clip(name, seconds), _looping = looping, _mixer = mixer };

    protected static MusicClip Track(string name) => new() { _audioClip = Clip(name, 60) };

    protected static void Step(double seconds)
    {
        // Twenty steps make a second. Rounding keeps a product such as 2.9999 from losing a step;
        // 0.12 seconds become two steps.
        for (var i = 0; i < (int)Math.Round(seconds * 20); i++)
            World.Step(0.05f);
    }

    /// <summary>
    /// At 1000 samples a second the length of the array sets the duration: 60 seconds are 60,000
    /// silent samples.
    /// </summary>
    private static AudioClip Clip(string name, double seconds) =>
        new(name, new short[(int)(seconds * 1000)], rate: 1000);
}
