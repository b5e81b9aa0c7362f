using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class OptionsScreen
{
    /// <summary>Keeps the wish, and starts the music of the screen under the window.</summary>
    public void MusicTogglePressed(bool on)
    {
        DataPersister.instance._data?.music = on;
        var music = MusicController.instance.OrNull();
        music?.FadeMusic(0, false, 0, 0);
        AudioPlayer.instance?.SetGroupEnabled(AudioPlayer.SoundGroup.Music, on, true);
        if (on)
        {
            StartMusic();
            music?.FadeMusic(0, true, 0, 0);
        }
        Report(TrackingEventSub2.music, on);
    }

    /// <summary>Keeps the wish; switched on, it clicks.</summary>
    public void SoundTogglePressed(bool on)
    {
        DataPersister.instance._data?.sounds = on;
        AudioPlayer.instance?.SetGroupEnabled(AudioPlayer.SoundGroup.Important, on, true);
        if (on)
            GlobalSounds.Play(sounds => sounds._uiButtonClick);
        Report(TrackingEventSub2.sound, on);
    }

    /// <summary>Keeps the wish, and plans the reminders anew.</summary>
    public void NotificationsTogglePressed(bool on)
    {
        DataPersister.instance._log?.notifications = on;
        BrainForPausing.instance.OrNull()?.CreateLocalNotifications();
        Report(TrackingEventSub2.notification, on);
    }

    private static void StartMusic()
    {
        var settings = GameSettings.instance;
        var frame = UiManager.instance;
        if (settings._isPlainPellham || frame._parentState == UiState.Lobby)
            frame.PlayFirstMusic();
        else if (settings._isBrisbow && SlotMachine.instance.OrNull()?._themeConfig?._music?._audioClip == null
            && AudioPlayer.instance?._globalAudio?._inGameAmbience is { } ambience)
            MusicController.instance.OrNull()?.Play(ambience, false, 0, 100, 0.25f);
        else
            MusicController.instance.OrNull()?.PlayMusic(0, false);
    }

    private static void Report(TrackingEventSub2 what, bool on) => TrackingEngine.UploadEvent(
        new TrackingEvent(TrackingEventCategory.settings) { sub2 = what, sub6 = on ? "on" : "off", cnt = 1 }, true);
}
