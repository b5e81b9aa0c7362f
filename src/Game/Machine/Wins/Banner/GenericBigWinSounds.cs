/*
 * Listens to the machine for spin wins, free spins totals and bonus prizes, turns each amount into
 * a multiple of the last bet and plays the first ranged clip that reaches it. A spin chooses from
 * the game's ordinary win sounds and the fanfares together, a total or a prize from the fanfares
 * alone. The sources that play are kept in _playingSources, which decides when the coins get their
 * volume back. A reset for a spin, a tap on the banner or the machine's disabling fades them.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Gives every win a tune by its size; the banner then plays none of its own.</summary>
public class GenericBigWinSounds : Component
{
    private const float FADE_TIME = 1;
    private const float COINS_UNDER_TUNE = 0.4f;

    /// <summary>The machine's own fanfares; without any the game's are played.</summary>
    public RangedSound[] _machineSpecialWinSounds = [];

    /// <summary>A win is also heard when its spin starts a feature.</summary>
    public bool _playSoundOnFreeSpinsAvailable;

    /// <summary>
    /// Tunes that have started and have neither finished nor been faded.
    /// </summary>
    private readonly List<AudioSource> _playingSources = [];
    private SlotMachine _slotMachine = null!;
    private BigWinText? _bigWin;

    /// <summary>The sound for wins up to a multiple of the bet; -1 has no upper end.</summary>
    public class RangedSound
    {
        public float _end = -1;
        public SoundClip _clip = new();
    }

    private static AudioPlayerGlobalAudio? Sounds => AudioPlayer.instance.OrNull()?._globalAudio;

    private RangedSound[] _bigWinSounds =>
        _machineSpecialWinSounds.Length > 0 ? _machineSpecialWinSounds : Sounds?._rangedBigWinSounds ?? [];

    /// <summary>
    /// The order matters, as GetRangedSound takes the first match: a -1 among the ordinary sounds
    /// would keep the fanfares after them from being reached.
    /// </summary>
    private RangedSound[] _allWinSounds => [.. Sounds?._rangedWinSounds ?? [], .. _bigWinSounds];

    /// <summary>The first sound whose range reaches up to an amount.</summary>
    public RangedSound? GetRangedSound(RangedSound[] sounds, double winAmount)
    {
        var bets = winAmount / _slotMachine._model!._lastBetAmount;
        // The end is inclusive and the list must ascend. With ends 5, 20 and -1, a win of 300 on a
        // bet of 20 is 15 bets and takes the second sound; exactly 5 bets still take the first.
        // Without a -1, a win above the last end finds null.
        return Array.Find(sounds, sound => sound._end == -1 || sound._end >= bets);
    }

    protected override void OnCreated()
    {
        if (SlotMachine.instance is not { } machine)
            return;
        _slotMachine = machine;
        _bigWin = BigWinText.instance;
        machine.OnBeforeCreditsAssign += PlayForSpin;
        machine.OnEndFreeSpins += PlayForTotal;
        machine.OnEndMinigame += PlayForBonusGame;
        machine.OnResetForSpin += FadeAll;
        machine.OnBeforeDisable += FadeAll;
        _bigWin?.ShouldPlayBigWinSound += Never;
        _bigWin?.OnUserClicked += FadeAll;
    }

    protected override void OnDestroyed()
    {
        // Still null if OnCreated found no machine; nothing was subscribed then.
        if (_slotMachine is not { } machine)
            return;
        machine.OnBeforeCreditsAssign -= PlayForSpin;
        machine.OnEndFreeSpins -= PlayForTotal;
        machine.OnEndMinigame -= PlayForBonusGame;
        machine.OnResetForSpin -= FadeAll;
        machine.OnBeforeDisable -= FadeAll;
        _bigWin?.ShouldPlayBigWinSound -= Never;
        _bigWin?.OnUserClicked -= FadeAll;
    }

    private static bool Never() => false;

    private void PlayForSpin()
    {
        if (_slotMachine._model?._currentSpinResultSummary is not { } summary)
            return;
        var startsFeature = summary._freeSpins != 0 || summary._minigamePlays != 0;
        if (_playSoundOnFreeSpinsAvailable || !startsFeature)
            TryPlayRangedSound(_allWinSounds, summary.ToCoins(summary._totalPayout));
    }

    private void PlayForTotal(double total) => TryPlayRangedSound(_bigWinSounds, total);

    private void PlayForBonusGame(MiniGameBase game, TreasurePrize? prize) =>
        TryPlayRangedSound(_bigWinSounds, prize?._quantity ?? 0);

    private void TryPlayRangedSound(RangedSound[] sounds, double winAmount)
    {
        // Zero stays silent, which is also what a bonus game without a prize passes.
        var found = winAmount > 0 ? GetRangedSound(sounds, winAmount) : null;
        if (found == null)
            return;
        if (found._clip._audioClip is not { } clip)
        {
            Logger.LogError("Sound is null");
            return;
        }
        if (_slotMachine._model!._data.sounds)
            _bigWin?.NotifyBigWinSoundStarted((float)clip.Length);
        AudioPlayer.instance.OrNull()?.PlaySoundEffect(found._clip, sourceCb: source =>
        {
            _playingSources.Add(source);
            SpewManager.instance.OrNull()?._coinHitVolume = COINS_UNDER_TUNE;
            // The delay becomes the whole length of the clip: 4 seconds of tune set it to 4.
            _slotMachine._freeSpinsBannerShowDelay = (float)clip.Length;
        }, finishCb: Finished);
    }

    private void Finished(AudioSource source)
    {
        _bigWin?.NotifyBigWinSoundFinished();
        // When two tunes overlap, the first to end leaves the coins' volume alone. A source that
        // FadeAll dropped is no longer in the list, so its finish does not touch the volume
        // either.
        if (_playingSources.Remove(source) && _playingSources.Count == 0)
            SpewManager.instance.OrNull()?._coinHitVolume = 1;
    }

    private void FadeAll()
    {
        // With no tune playing, the coins' volume stays as it is.
        if (_playingSources.Count == 0)
            return;
        foreach (var source in _playingSources)
            AudioPlayer.instance.OrNull()?.FadeAudioSource(source, FADE_TIME, finalVolume: 0);
        // Emptied at once, while the fades still run, so that a tune started meanwhile is counted
        // by itself.
        _playingSources.Clear();
        SpewManager.instance.OrNull()?._coinHitVolume = 1;
    }
}
