namespace Quillmarsh.Engine.Tests;

public sealed class AudioSourceTests : EngineTest
{
    private readonly AudioSource _source;

    public AudioSourceTests()
    {
        _source = new Node().Add<AudioSource>();
        _source.Clip = Tone(seconds: 1, volume: 0.5f);
    }

    [Theory]
    [InlineData(1, 0, 10)]
    [InlineData(2, 0, 5)]
    [InlineData(1, 0.6, 4)]
    public void Its_clock_runs_without_a_sound_card(float pitch, double from, int frames)
    {
        _source.Pitch = pitch;
        _source.Position = from;
        _source.Play();
        // The first frame only starts the clock.
        Step(frames);
        Assert.True(_source.IsPlaying);
        Step();
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void A_source_that_joins_a_leader_late_keeps_step_with_it_and_ends_with_it()
    {
        var second = new Node().Add<AudioSource>();
        second.Clip = Tone(seconds: 1 / 3f, volume: 0.25f);
        second.Loop = true;
        second.Leader = _source;
        _source.Loop = true;
        _source.Volume = 0.5f;
        _source.Play();
        Step();
        // Half a wave past the shorter loop's end: from its own start it would cancel the leader.
        Mix(14700 + 50);
        second.Play();
        Step();
        Assert.Equal(0.5, Peaks(Mix(4410)).Left, 0.01);
        _source.Stop();
        Step();
        Mix(4410);
        Assert.Equal(0, Peaks(Mix(4410)).Left);
    }

    [Fact]
    public void A_sound_that_ended_unheard_stays_silent()
    {
        _source.Play();
        Step(12);
        // Without a sound card this takes ended sounds out of the mix.
        Assets.ReleaseUnused();
        Assert.Equal(0, Peaks(Mix(4410)).Left);
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped()
    {
        _source.Loop = true;
        _source.Play();
        // The first frame only starts the clock.
        Step(25);
        Assert.Equal(0.4, _source.Position, 0.001);
        _source.Stop();
        Step(20);
        Assert.Equal((false, 0), (_source.IsPlaying, _source.Position));
    }

    [Fact]
    public void Volume_pan_and_channel_decide_how_loud_each_side_is()
    {
        Mixer.Define("Music", "musicVolume");
        Mixer.SetVolume("musicVolume", -6.0206f);
        _source.Channel = "Music";
        _source.Volume = 0.8f;
        _source.Pan = 0.5f;
        _source.Play();
        Step();
        var (left, right) = Peaks(Mix(4410));
        // The tone's own volume, the channel's, the source's, and on the left the pan.
        Assert.Equal(0.5f * 0.5f * 0.8f * 0.5f, left, 0.001f);
        Assert.Equal(0.5f * 0.5f * 0.8f, right, 0.001f);
    }

    [Fact]
    public void Stops_and_changes_of_volume_do_not_click()
    {
        _source.Loop = true;
        _source.Play();
        Step();
        var all = Mix(2000).ToList();
        _source.Volume = 0.1f;
        Step();
        all.AddRange(Mix(2000));
        _source.Position = 0.123;
        Step();
        all.AddRange(Mix(2000));
        _source.Stop();
        Step();
        all.AddRange(Mix(2000));
        // The tone itself rises by 0.031 from one sample to the next.
        for (var i = 2; i < all.Count; i++)
            Assert.InRange(Math.Abs(all[i] - all[i - 2]), 0, 0.04f);
        Assert.Equal(0, all[^1]);
    }

    [Fact]
    public void Many_loud_sounds_stay_within_limits()
    {
        for (var i = 0; i < 20; i++)
        {
            var source = new Node().Add<AudioSource>();
            source.Clip = Tone(seconds: 1, volume: 0.9f);
            source.Play();
        }
        Step();
        var samples = Mix(20000);
        Assert.InRange(Peaks(samples).Left, 0.8f, 1f);
        // Once it has turned them down, the limiter keeps them close to its ceiling of 0.9.
        Assert.InRange(Peaks(samples[20000..]).Left, 0.8f, 0.92f);
    }

    [Fact]
    public void Pitch_changes_the_speed_of_what_is_heard()
    {
        _source.Pitch = 2;
        _source.Play();
        Step();
        // Played twice as fast, the tone of one second ends after 44,100 samples of left and right together.
        var samples = Mix(30000);
        Assert.NotEqual(0, Peaks(samples[40000..44000]).Left);
        Assert.Equal(0, Peaks(samples[44200..]).Left);
    }

    [Fact]
    public void A_device_is_fed_by_itself()
    {
        var device = new Device();
        _source.Play();
        Step();
        Mixer.Output = device;
        Assert.True(SpinWait.SpinUntil(() => device.Free == 0, TimeSpan.FromSeconds(10)));
        Mixer.Output = null;
        Assert.True(device.Loudest > 0.4f);
    }

    private static AudioClip Tone(float seconds, float volume)
    {
        var samples = new short[(int)(44100 * seconds)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)(MathF.Sin(i * 2 * MathF.PI * 441 / 44100) * volume * 32767);
        return new AudioClip("tone", samples);
    }

    private static float[] Mix(int frames)
    {
        var samples = new float[frames * 2];
        Mixer.Mix(samples);
        return samples;
    }

    private static (float Left, float Right) Peaks(float[] samples) =>
        (samples.Where((_, i) => i % 2 == 0).Max(Math.Abs), samples.Where((_, i) => i % 2 == 1).Max(Math.Abs));

    private sealed class Device : IAudioOutput
    {
        private volatile int _free = 5000;

        public float Loudest { get; private set; }
        public int Free => _free;

        public void Write(ReadOnlySpan<float> samples)
        {
            foreach (var sample in samples)
                Loudest = Math.Max(Loudest, sample);
            _free -= samples.Length / 2;
        }
    }
}
