/*
 * Checks how the player of sound effects hands out its limited sources, calls back, fades and
 * obeys the groups of the mixer. The tests make clips of a chosen length with Sound, start them
 * through Player and move the game's time with Step. They then look at Playing, at a source's
 * volume or at a group's volume in decibels. Times are compared with some tolerance, since they
 * can only be met to within a frame.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class AudioPlayerTests : SoundTest
{
    [Fact]
    public void A_clip_sounds_once_a_frame_and_no_more_than_twenty_sounds_at_a_time()
    {
        Player.PlaySoundEffect(Sound("coin"));
        // The delay does not help: it is the same clip asked for in the same frame, so it is
        // refused.
        Player.PlaySoundEffect(Sound("coin"), delay: 0.5f);
        Assert.Single(Playing);

        // The coin still sounds, so only 19 of these 25 find a place.
        for (var i = 0; i < 25; i++)
            Player.PlaySoundEffect(Sound($"hit {i}"));
        Assert.Equal(20, Playing.Count());

        Step(1.5);
        Assert.Empty(Playing);
        // The rule holds within a frame only, so the same clip is taken again now.
        Player.PlaySoundEffect(Sound("coin"));
        Assert.Single(Playing);
    }

    [Theory]
    [InlineData(10, 8.6, 10)]
    [InlineData(2, 2, 2)]
    public void Callers_hear_of_the_coming_end_and_of_the_end(double length, double almost, double end)
    {
        var start = Time.Now;
        var heard = new List<double>();
        Player.PlaySoundEffect(Sound("tune", length), almostFinishCb: _ => heard.Add(Time.Now - start),
            finishCb: _ => heard.Add(Time.Now - start));
        Step(length + 0.5);

        // the coming end is told 1.4 seconds ahead; a sound of two seconds or less has none to speak of
        Assert.Equal(length > 2 ? 2 : 1, heard.Count);
        // For 10 seconds this is 10 - 1.4 = 8.6. The sound of two seconds has only one entry, so
        // this line and the next both look at its end.
        Assert.Equal(almost, heard[0], 0.2);
        Assert.Equal(end, heard[^1], 0.2);
    }

    [Fact]
    public void Only_a_looping_sound_is_cut_after_its_time()
    {
        // After 2.4 seconds both still sound. At 2.8 the loop has passed its 2.5 and is cut, while
        // the shout runs on to its own end at 4.
        Player.PlaySoundEffectForTime(Sound("rumble", 1, looping: true), 2.5f);
        Player.PlaySoundEffectForTime(Sound("shout", 4), 2.5f);
        Step(2.4);
        Assert.Equal(["rumble", "shout"], Playing.Select(source => source.Clip!.Name).Order());
        Step(0.4);
        Assert.Equal("shout", Assert.Single(Playing).Clip!.Name);
    }

    [Fact]
    public void A_late_fade_leaves_the_next_sound_of_its_source_alone()
    {
        AudioSource? used = null;
        Player.PlaySoundEffect(Sound("short", 0.5), sourceCb: source => used = source);
        // The fade is due at 2 seconds, but the clip ends at 0.5 and the source is given to
        // another sound at 1. A fade that still took hold would silence that sound before the last
        // check at 3.
        Player.FadeAudioSource(used, fadeTime: 0, finalVolume: 0, delay: 2);
        Step(1);
        // So many sounds need every source, that one too.
        for (var i = 0; i < 20; i++)
            Player.PlaySoundEffect(Sound($"long {i}", 5));
        Assert.True(used!.IsPlaying);
        Step(2);
        Assert.True(used.IsPlaying);
    }

    [Fact]
    public void A_newer_fade_of_a_source_takes_over()
    {
        AudioSource? source = null;
        Player.PlaySoundEffect(Sound("bed", 1, looping: true), sourceCb: it => source = it);
        Player.FadeAudioSource(source, fadeTime: 1, finalVolume: 0);
        Step(0.5);
        // Half of a one-second fade from 1 to 0 has passed.
        Assert.Equal(0.5f, source!.Volume, 0.1f);
        Player.FadeAudioSource(source, fadeTime: 1, finalVolume: 0.8f);
        // Two seconds reach beyond the end of both fades, so the first would have silenced the
        // source by now had it gone on.
        Step(2);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.8f, source.Volume, 0.01f);
    }

    [Theory]
    [InlineData("Coin Sounds", "Coin Sounds")]
    [InlineData("Secondary Music", "Secondary Music")]
    [InlineData("Choir", "SFX")]
    [InlineData(null, "SFX")]
    public void A_sound_goes_to_the_mixer_channel_that_it_names_or_else_to_SFX(string? named, string expected)
    {
        Player.PlaySoundEffect(Sound("coin", mixer: named));
        Assert.Equal(expected, Assert.Single(Playing).Channel);
    }

    [Fact]
    public void A_group_that_is_off_refuses_sounds_and_its_mixer_fades_down_and_up_again()
    {
        const AudioPlayer.SoundGroup important = AudioPlayer.SoundGroup.Important;
        // Two effects are checked: new sounds are refused at once, while the mixer takes about a
        // second to go down to -80 decibels.
        Player.SetGroupEnabled(important, status: false, fadeMixer: true);
        Player.PlaySoundEffect(Sound("coin"));
        Assert.Empty(Playing);
        Step(1.1);
        Assert.Equal(-80, Player.GetGroupVolume(important), 0.01f);

        Player.SetGroupEnabled(important, status: true, fadeMixer: true);
        Step(0.5);
        // The fade runs evenly in decibels, so half the time gives half of -80.
        Assert.Equal(-40, Player.GetGroupVolume(important), 5f);
        Step(0.6);
        Assert.Equal(0, Player.GetGroupVolume(important), 0.01f);
    }

    [Fact]
    public void A_newer_mixer_fade_has_the_last_word()
    {
        Player.FadeMixer(time: 3, fadeUp: false, AudioPlayer.SoundGroup.Music);
        Step(0.5);
        Player.FadeMixer(time: 1, fadeUp: true, AudioPlayer.SoundGroup.Music);
        // The first fade would have ended at 3 seconds and the second ends at 1.5. By 4.5 an older
        // fade that went on would have pulled the volume down again.
        Step(4);
        Assert.Equal(0, Player.GetGroupVolume(AudioPlayer.SoundGroup.Music), 0.01f);
    }
}
