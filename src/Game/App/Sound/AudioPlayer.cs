using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays every sound and every piece of music of the game.</summary>
public sealed partial class AudioPlayer : Component
{
    public static AudioPlayer? instance;

    /// <summary>Length in seconds of Pellham's coin sound; amounts there count up one step with each.</summary>
    public const float PELLHAM_COIN_SOUND_LENGTH = 0.17f;

    /// <summary>Length in seconds of the looping sound of coins; 0 before there is a catalogue.</summary>
    public static float _coinAccentLoopTime;

    public enum SoundGroup
    {
        Music = 0,

        /// <summary>All sounds but music.</summary>
        Important = 1,

        /// <summary>No sound belongs to it.</summary>
        EverythingElse = 2,
    }

    public float _masterVolumeSound = 1;

    public AudioPlayerGlobalAudio? _globalAudio;
    public AudioVoPack? _globalVo;

    /// <summary>The source that plays the music, or played it last.</summary>
    public AudioSource? _musicAudioSource;

    protected override void OnCreated()
    {
        Scenes.Keep(Node);
        instance = this;
        DefineChannels();
        CreatePool(SoundGroup.Music, 1);
        CreatePool(SoundGroup.Important, 20);
    }

    /// <summary>Takes the catalogue of the sounds that the whole game shares.</summary>
    public void SetGlobalAudio(AudioPlayerGlobalAudio globalAudio)
    {
        _globalAudio = globalAudio;
        _globalVo = globalAudio.GetVoPack(globalAudio._defaultVoPack);
        if (globalAudio._coinAccentLoop._audioClip is { } loop)
            _coinAccentLoopTime = (float)loop.Length;
    }
}
