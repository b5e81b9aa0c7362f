/*
 * Carries out the switches for music, sounds and reminders: each handler stores the new state,
 * applies it, then reports it as a settings event. Follow attaches the handlers to their toggles
 * and detaches them while it sets a loaded state, so loading a record neither restarts music nor
 * reports a press. Without a record the switch still acts, but nothing is stored.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class OptionsScreen
{
    /// <summary>Keeps the player's wish for music; switched on, it plays that of the screen under the window.</summary>
    public void MusicTogglePressed(bool on)
    {
        DataPersister.instance._data?.music = on;
        var music = MusicController.instance.OrNull();
        // Fades down in no time before the group is switched; only switching on fades up again,
        // once StartMusic has chosen what plays.
        music?.FadeMusic(time: 0, fadeUp: false, delay: 0, priority: 0);
        AudioPlayer.instance?.SetGroupEnabled(AudioPlayer.SoundGroup.Music, on, fadeMixer: true);
        if (on)
        {
            StartMusic();
            music?.FadeMusic(time: 0, fadeUp: true, delay: 0, priority: 0);
        }
        Report(TrackingEventSub2.music, on);
    }

    /// <summary>Keeps the player's wish for sounds; switched on, it clicks.</summary>
    public void SoundTogglePressed(bool on)
    {
        DataPersister.instance._data?.sounds = on;
        AudioPlayer.instance?.SetGroupEnabled(AudioPlayer.SoundGroup.Important, on, fadeMixer: true);
        if (on)
            GlobalSounds.Play(sounds => sounds._uiButtonClick);
        Report(TrackingEventSub2.sound, on);
    }

    /// <summary>Keeps the player's wish for reminders, and plans them anew.</summary>
    public void NotificationsTogglePressed(bool on)
    {
        DataPersister.instance._log?.notifications = on;
        BrainForPausing.instance.OrNull()?.CreateLocalNotifications();
        Report(TrackingEventSub2.notification, on);
    }

    /// <summary>
    /// The lobby, and a plain Pellham game anywhere, get the frame's first music. Elsewhere,
    /// Brisbow plays the ambience at volume 0.25 when the theme has no clip; with a clip, or
    /// without ambience, PlayMusic decides.
    /// </summary>
    private static void StartMusic()
    {
        var settings = GameSettings.instance;
        var frame = UiManager.instance;
        var themeMusic = SlotMachine.instance.OrNull()?._themeConfig?._music?._audioClip;
        var ambience = AudioPlayer.instance?._globalAudio?._inGameAmbience;
        if (settings._isPlainPellham || frame._parentState == UiState.Lobby)
            frame.PlayFirstMusic();
        else if (settings._isBrisbow && themeMusic == null && ambience != null)
            MusicController.instance.OrNull()?.Play(ambience, forcePlay: false, delay: 0, priority: 100, volume: 0.25f);
        else
            MusicController.instance.OrNull()?.PlayMusic(delay: 0, forcePlay: false);
    }

    private static void Report(TrackingEventSub2 what, bool on) => TrackingEngine.UploadEvent(
        new TrackingEvent(TrackingEventCategory.settings) { sub2 = what, sub6 = on ? "on" : "off", cnt = 1 },
        sendToOurTrackingSystem: true);
}
