using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    private AudioSource? _ambientMusic;
    private bool _ambientMusicStarted;

    // A record has been loaded: at the start, after a reset, or in place of another one.
    private void OnDataLoaded(PersistedData d)
    {
        Logger.LogDetail("UiManager.OnDataLoaded is called; _loaded = " + _loaded);
        AudioPlayer.instance?.SetGroupEnabled(AudioPlayer.SoundGroup.Important, d.sounds, fadeMixer: true);
        AudioPlayer.instance?.SetGroupEnabled(AudioPlayer.SoundGroup.Music, d.music, fadeMixer: true);
        PlayFirstMusic();
        if (_loaded)
            return;
        // After a reset, no machine is chosen.
        _themeConfig = null;
        if (d.guid.IsNotEmpty())
            HelperMethods.LaunchedGameAndGuidHasBeenSet(d.guid);
        _loaded = true;
        StartRoutine(WaitForLoaded());
    }

    /// <summary>Starts the lobby's music and the sounds of the marsh around it.</summary>
    public void PlayFirstMusic()
    {
        var player = AudioPlayer.instance;
        var sounds = player?._globalAudio;
        if (player == null || sounds == null)
            return;
        var musicOn = player.GetGroupEnabled(AudioPlayer.SoundGroup.Music);
        if (musicOn)
            player.PlayLobbyMusic();

        var settings = GameSettings.instance;
        var isPlaying = _ambientMusicStarted && _ambientMusic.Exists() && _ambientMusic.IsPlaying;
        if (!musicOn || isPlaying || settings._isPlainPellham || sounds._lobbyAmbience?._audioClip == null)
            return;
        _ambientMusicStarted = true;
        sounds._lobbyAmbience._mixer = player._secondaryMusicMixerGroup;
        player.PlaySoundEffect(sounds._lobbyAmbience, sourceCb: source => _ambientMusic = source);
    }

    /// <summary>Lets the sounds of the marsh fade.</summary>
    public void StopLobbyAmbience()
    {
        if (_ambientMusicStarted && _ambientMusic.Exists())
            AudioPlayer.instance?.FadeAudioSource(_ambientMusic, fadeTime: 1, finalVolume: 0);
        _ambientMusicStarted = false;
        _ambientMusic = null;
    }

    private IEnumerator WaitForLoaded()
    {
        SetUiButtonStatus(false);
        ShowLobby(immediately: true, onFirstLoad: true);
        while (!Brain.FullyLoaded || !FreeGiftManager.instance.Exists())
            yield return Wait.Frames(2);
        FreeGiftManager.instance.Init();
        WinnerBonusModel.Init();
        MysteryGiftModel.Init();
        FreeGiftManager.instance.AddGotTournamentGiftsCallback(
            results => TournamentDataManager.instance.OrNull()?.TournamentGiftsReceived(results));
        StartRoutine(CheckAndShowPromoAfterDelay(delay: 2));
        Brain.instance._dtm ??= new DynamicTuningManager(Brain.instance);
        SetUiButtonsToProperStatus();
    }

    /// <summary>A routine that lets the lobby's pop-ups come once the promotions are known.</summary>
    public IEnumerator CheckAndShowPromoAfterDelay(float delay)
    {
        while (PromoManager.instance?._checkedPromos != true)
            yield return null;
        yield return Wait.Seconds(delay);
        PromoManager.instance.OrNull()?.TryShowingLobbyPopUps();
    }

    /// <summary>Lets the bars and the machines' cards slide in when the loading screen fades.</summary>
    public void PlayGameLoadedAnimations()
    {
        LobbyBottomBar.instance.OrNull()?.Show();
        LobbyTopBar.instance.OrNull()?.Show(immediately: false);
        AskForAge();
        if (UILobby.instance is not { } lobby)
            return;
        if (GameSettings.instance._useInfiniteLobby)
            lobby.InfiniteLobbyIntroAnimation();
        else
            lobby._tileSlideCor = StartRoutine(lobby.SlideInVisibleTiles());
    }

    // Made at once and without the server, so that no click and no pop-up gets in before it.
    private void AskForAge()
    {
        if (DataPersister.instance._log?.seenAgeGateScreen == false)
            MakeNow(_footprint.ageGate)?.Get<AgeGateScreen>()!
                .AddOnCloseCallback(() => StartRoutine(CheckAndShowPromoAfterDelay(delay: 0.3f)));
    }
}
