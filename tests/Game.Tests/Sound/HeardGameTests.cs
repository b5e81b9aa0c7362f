/*
 * Plays the whole game and judges its sound by three things: the clips that HeardGame has
 * collected, the track at full volume and the gain of the music channel. The constructor starts
 * the game, so each test begins with what was heard in the lobby. Heard only grows, and a test
 * that asks what sounds from some moment on must clear it first. Some tests change a machine's
 * theme to see what the game does without its sounds or music.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class HeardGameTests : IDisposable
{
    private readonly HeardGame _game = new();

    public HeardGameTests() => _game.Start();

    public void Dispose() => _game.Dispose();

    /// <summary>The track that plays at full volume.</summary>
    private static string? Music
    {
        get
        {
            var source = AudioPlayer.instance!._musicAudioSource!;
            // A track in the middle of a fade gives null, just as silence does, so the tests wait
            // two seconds or more before they ask.
            return source.IsPlaying && source.Volume == 1 ? source.Clip!.Name : null;
        }
    }

    [Fact]
    public void Music_that_is_switched_off_is_silent_until_it_is_switched_on()
    {
        _game.Click(LobbyTopBar.instance!._optionsButton!);
        _game.Wait(1);
        var options = Assert.IsType<OptionsScreen>(UiManager.instance._currentFullScreenWindow);
        foreach (var on in (bool[])[false, true])
        {
            options.MusicTogglePressed(on);
            _game.Wait(2);
            // The switch acts on the mixer's gain, so the track itself may go on unheard.
            Assert.Equal(on ? 1 : 0, Mixer.Gain("Music"));
        }
        Assert.Equal("LobbyTrack_Music", Music);
    }

    [Fact]
    public void A_machine_without_sounds_of_its_own_has_the_shared_ones()
    {
        // The prototype is changed before Enter, because the machine is made from it.
        var theme = Assets.Load<Template>("slot machine - halvenrun")!.Prototype.Get<SlotMachineThemeConfig>()!;
        theme._reelStart = null;
        theme._reelSpinLoop = null;
        theme._reelStop = null;
        theme._suspenseSound = null;
        _game.Enter("halvenrun");
        // The two scatters are there to bring out scatter-1, scatter-2 and the suspense.
        _game.Land(SymbolValue.Hi_Scatter, SymbolValue.None, SymbolValue.Hi_Scatter,
            SymbolValue.None, SymbolValue.None);
        _game.PlaySpin();
        _game.Machine.BetMax();
        _game.Wait();
        HashSet<string> shared =
            ["reel-start", "reel-spin", "reel-stop", "scatter-1", "scatter-2", "suspense", "reward-bet"];
        // The first argument is the part that must be contained; other clips may have sounded too.
        Assert.Superset(shared, _game.Heard);
    }

    [Fact]
    public void A_machine_without_music_of_its_own_is_silent_but_level_ups_and_the_lobby_are_not()
    {
        Assets.Load<Template>("slot machine - halvenrun")!.Prototype.Get<SlotMachineThemeConfig>()!._music = null;
        _game.Enter("halvenrun");
        _game.Wait(2);
        Assert.Null(Music);
        while (_game.Record.xpLevel < 2) _game.PlaySpin();
        _game.Wait(2);
        Assert.Contains("festival-music", _game.Heard);
        // After the festival music there is no machine music to go back to, so silence must
        // return.
        Assert.Null(Music);

        _game.GoBack();
        _game.Wait(2);
        Assert.Equal(("LobbyTrack_Music", 1), (Music, Mixer.Gain("Music")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_machine_may_let_the_balance_count_without_clinks(bool clinks)
    {
        _game.Enter("halvenrun");
        _game.Machine._themeConfig!._playCoinHitSound = clinks;
        // Clips from entering the machine are forgotten, so that only the count of the balance
        // decides.
        _game.Heard.Clear();
        Brain.instance._credits!.AddCredits(5000, addToView: true, playCoinSounds: true);
        _game.Wait(2);
        Assert.Equal(clinks, _game.Heard.Any(clip => clip.StartsWith("coin-")));
    }

    [Fact]
    public void Each_place_has_its_music_and_its_surroundings()
    {
        Assert.Superset(new HashSet<string> { "LobbyTrack_Music", "marsh-night" }, _game.Heard);
        _game.Enter("halvenrun");
        // The first sound from afar comes within 15 seconds, each later one within 30.
        _game.Wait(16);
        Assert.Contains(_game.Heard, clip => clip.StartsWith("far-", StringComparison.Ordinal));
        while (_game.Record.xpLevel < 2) _game.PlaySpin();
        _game.Wait(2);
        Assert.Contains("festival-music", _game.Heard);
        // The level-up music was an interlude, and has handed back to the machine's track.
        Assert.Equal("halvenrun-music", Music);

        _game.Type(Key.Escape);
        // Sounds that began on the machine get time to end before the list is cleared.
        _game.Wait(10);
        _game.Heard.Clear();
        // This is just longer than the 30 seconds within which a sound from afar would come, so
        // one that was not stopped with the machine would be heard.
        _game.Wait(31);
        Assert.Equal(["LobbyTrack_Music", "marsh-night"], _game.Heard.Order(StringComparer.Ordinal));
        _game.AssertNoErrors();
    }
}
