/*
 * Checks how the music controller changes between tracks, returns from interludes and weighs fades
 * against each other. Play asks for a track with settings that stay the same throughout, Step lets
 * time pass, and Music is the source whose clip, volume and position are checked. Interludes and
 * bonus music remember what played before, and PlaySavedMusic brings it back when it is given the
 * interlude that ends. Several requests are made without a Step between them, so the controller
 * must go by what was last asked for and not by what already sounds.
 */
namespace Quillmarsh.Game.Tests;

public sealed class MusicControllerTests : SoundTest
{
    private readonly MusicClip _lobby = Track("lobby");
    private readonly MusicClip _race = Track("race");

    private void Play(MusicClip music, bool force = false) =>
        Controller.Play(music, force, delay: 0, priority: 100, volume: 1);

    [Fact]
    public void Another_track_fades_the_old_one_out_and_itself_in()
    {
        Play(_lobby);
        Step(1.2);
        Assert.Equal(("lobby", 1f), (Music.Clip!.Name, Music.Volume));

        // The old track takes half a second to fade out, and then the new one a second to fade in.
        Play(_race);
        // A quarter of a second is half of the fade out. At 1 second the new track is half a
        // second into its fade in, so it too stands at 0.5, and by 2 seconds the change, which
        // takes 1.5, is over.
        Step(0.25);
        Assert.Equal("lobby", Music.Clip.Name);
        Assert.Equal(0.5f, Music.Volume, 0.15f);
        Step(0.75);
        Assert.Equal("race", Music.Clip.Name);
        Assert.Equal(0.5f, Music.Volume, 0.15f);
        Step(1);
        Assert.Equal(1f, Music.Volume);
    }

    [Fact]
    public void The_same_track_goes_on_where_it_is()
    {
        Play(_lobby);
        Step(3);
        // the lobby asks with a new reference every time
        Play(new MusicClip { _audioClip = _lobby._audioClip });
        Step(1);
        // Three seconds and one more make 4; a track begun anew would stand at about 1. The clip
        // decides whether it is the same track, not the MusicClip around it.
        Assert.Equal(4, Music.Position, 0.2);
        Assert.Equal(1f, Music.Volume);
    }

    [Fact]
    public void Of_several_wishes_in_a_row_the_last_one_plays()
    {
        Play(_lobby);
        Step(2);
        Play(_race);
        // The change to the race track is still fading the lobby out when the third wish comes and
        // takes its place.
        Step(0.2);
        Play(Track("festival"));
        Step(3);
        Assert.Equal(("festival", 1f), (Music.Clip!.Name, Music.Volume));
    }

    /// <summary>
    /// In the first case the lobby track is still fading in when it is asked for again. In the
    /// second it is fading out for the race track and must turn back.
    /// </summary>
    [Theory]
    [InlineData(0.3, false)]
    [InlineData(2, true)]
    public void A_track_that_is_asked_for_again_in_the_middle_of_a_fade_reaches_its_full_volume(
        double played, bool wasLeaving)
    {
        Play(_lobby);
        Step(played);
        if (wasLeaving) Play(_race);
        Step(0.2);
        Play(new MusicClip { _audioClip = _lobby._audioClip });
        Step(2);
        Assert.Equal(("lobby", 1f), (Music.Clip!.Name, Music.Volume));
    }

    [Fact]
    public void An_interlude_hands_back_only_while_it_still_plays()
    {
        var party = Track("festival");
        Play(_race);
        Controller.PlayInterlude(party);
        Step(2);
        // The window was away meanwhile, and the saved music must not be forgotten.
        Controller.ResumeMusic();
        // The party is still the current music, so the race track returns.
        Controller.PlaySavedMusic(interlude: party);
        Step(2);
        Assert.Equal("race", Music.Clip!.Name);

        Controller.PlayInterlude(party);
        Play(_lobby);
        // The lobby track has replaced the party meanwhile, so the end of the party must not bring
        // back the race track.
        Controller.PlaySavedMusic(interlude: party);
        Step(2);
        Assert.Equal("lobby", Music.Clip!.Name);
    }

    [Fact]
    public void Interludes_that_overlap_lead_back_to_the_first_music()
    {
        var party = Track("festival");
        Play(_race);
        Controller.PlayInterlude(party);
        Controller.PlayBonusMusic(_lobby, delay: 0);
        // The party ends beneath the bonus music, which goes on. When that ends as well, the music
        // must go back to the race track and not to the party that is over.
        Controller.PlaySavedMusic(interlude: party);
        Step(2);
        Assert.Equal("lobby", Music.Clip!.Name);
        Controller.PlaySavedMusic(interlude: _lobby);
        Step(2);
        Assert.Equal("race", Music.Clip!.Name);
    }

    [Fact]
    public void A_bonus_game_hands_the_music_back()
    {
        Play(_race);
        Step(2);
        Controller.PlayBonusMusic(_lobby, delay: 0);
        Step(2);
        Assert.Equal("lobby", Music.Clip!.Name);
        Controller.PlaySavedMusic(interlude: _lobby);
        Step(2);
        Assert.Equal("race", Music.Clip!.Name);
    }

    [Fact]
    public void Weak_fades_are_refused_after_a_forced_track()
    {
        var fades = new List<float>();
        // The listener is added before Play, since the forced track itself announces a fade to 1,
        // the first entry in the list.
        Controller.OnFadeMusic += (_, volume, _) => fades.Add(volume);
        Play(_race, force: true);
        Controller.FadeMusic(time: 1, fadeUp: false, priority: 100);
        Assert.Equal([1f], fades);
        // The smaller the number, the stronger the fade.
        Controller.FadeMusic(time: 1, fadeUp: false, priority: 0);
        Assert.Equal([1f, 0f], fades);
    }

    [Fact]
    public void Music_that_is_asked_for_while_it_is_off_does_not_begin_later()
    {
        Player.SetGroupEnabled(AudioPlayer.SoundGroup.Music, status: false, fadeMixer: false);
        // The request is dropped and not kept for later, so neither switching the group on nor
        // ResumeMusic finds a track to start.
        Play(_race);
        Player.SetGroupEnabled(AudioPlayer.SoundGroup.Music, status: true, fadeMixer: false);
        Controller.ResumeMusic();
        Assert.False(Music.IsPlaying);
    }
}
