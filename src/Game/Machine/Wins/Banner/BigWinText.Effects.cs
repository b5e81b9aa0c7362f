using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The fountain of coins and the fanfare.
public partial class BigWinText
{
    private const string FALLING_COINS = "coin-fall";
    private const float SOUND_DELAY = 0.2f;
    private const float LAST_COIN_FALLS = 2.5f;

    /// <summary>The warm light behind the banner, which Brisbow's cabinet does without.</summary>
    public Node? _bigTextBigWinGlow;

    private Node? _coinsRain;
    private AudioSource? _bigWinSound;

    private void StartCoins()
    {
        var fountain = GameSettings.instance._footprint?.coinFountain;
        if (string.IsNullOrEmpty(fountain))
        {
            _coinsRain = Assets.Load<Template>(FALLING_COINS)?.Spawn(Node);
            return;
        }
        _coinsRain = Assets.Load<Template>(fountain)?.Spawn(Node);
        // On the sheet of full-screen windows, coins fly in front of the banner; in a bonus game that lies there too.
        if (GameSettings.instance._isPellham)
            _coinsRain?.Require<SortGroup>().SortingLayer = "FSW";
    }

    // Coins in the air finish their fall.
    private void StopCoins()
    {
        if (!_coinsRain.Exists())
            return;
        foreach (var jet in _coinsRain.GetAllBelow<Particles>())
            jet.Stop();
        _coinsRain.Destroy(LAST_COIN_FALLS);
        _coinsRain = null;
    }

    private void PlayBannerSound(BigWinType tier)
    {
        var player = AudioPlayer.instance.OrNull();
        var sounds = player?._globalAudio;
        if (player == null || sounds == null || !ShouldPlayBigWinSound.Ask(otherwise: true))
            return;
        var ranged = sounds._rangedBigWinSounds;
        var hasOneForAll = ranged.Length == 0;
        var clip = hasOneForAll ? sounds._bigWinSound : ranged.ElementAtOrDefault((int)tier)?._clip;
        if (clip?._audioClip != null)
            player.PlaySoundEffect(clip, SOUND_DELAY, sourceCb: source => _bigWinSound = source, finishCb: ForgetSound,
                almostFinishCb: hasOneForAll ? Chime : null);
    }

    // The one fanfare for all tiers ends in a chime, unless it has been faded.
    private void Chime(AudioSource source)
    {
        if (_bigWinSound == source)
            AudioPlayer.instance.OrNull()?._globalAudio?._coinAccentEnd.Play();
    }

    // The source goes back to its pool, and may soon play somebody else's sound.
    private void ForgetSound(AudioSource source)
    {
        if (_bigWinSound == source)
            _bigWinSound = null;
    }

    private void FadeBannerSound()
    {
        if (_bigWinSound.Exists())
            AudioPlayer.instance.OrNull()?.FadeAudioSource(_bigWinSound, 0.5f, 0);
        _bigWinSound = null;
    }
}
