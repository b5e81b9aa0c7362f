/*
 * Names the sounds that the whole game shares. Single fields begin as an object without a clip and
 * lists begin empty, so code may read through them before they are filled but has to expect a
 * missing clip. A SoundClip fits AudioPlayer.PlaySoundEffect and belongs to the Important group by
 * default; a MusicClip fits PlayMusic, where it replaces the present track.
 * AudioPlayer.SetGlobalAudio hands the catalogue to the player, and GetSoundForPrize chooses among
 * the reward sounds.
 */
namespace Quillmarsh.Game;

// Every sound may be missing; whoever plays one checks for its clip.
public sealed partial class AudioPlayerGlobalAudio
{
    public SoundClip _lobbyAmbience = new();
    public MusicClip _inGameAmbience = new();

    public SoundClip _menuSlideOpenIn = new();
    public SoundClip _menuSlideClosedOut = new();
    public SoundClip _uiButtonClick = new();

    public SoundClip _themeLockedSound = new();
    public SoundClip _themeEnterSound = new();
    public SoundClip _unlockKeyHit = new();
    public SoundClip _unlockPopUp = new();
    public SoundClip _unlockMusic = new();
    public SoundClip _unlockLockSpin = new();
    public SoundClip _unlockUnlock = new();

    /// <summary>
    /// Given to PlayRandomSoundEffect, an empty list is silent and logs nothing, whereas an empty
    /// single clip given to PlaySoundEffect logs an error.
    /// </summary>
    public SoundClip[] _starAccent = [];

    public SoundClip[] _coinHit = [];
    public SoundClip _coinAccentStart = new();
    public SoundClip _coinAccentEnd = new();
    /// <summary>
    /// SetGlobalAudio copies this clip's length to _coinAccentLoopTime. Changing the clip later
    /// leaves the old length in place until that method is called again.
    /// </summary>
    public SoundClip _coinAccentLoop = new();
    public SoundClip _coinRainSound = new();
    public SoundClip _coinBurstSound = new();
    public SoundClip _coinRainSound2 = new();
    public SoundClip _coinBurstSound2 = new();

    public SoundClip _diamondAccent = new();

    public MusicClip _levelUpMainMusic = new();
    /// <summary>
    /// As a SoundClip it takes a source from the sound pool, so it can be heard along with
    /// _levelUpMainMusic instead of replacing it.
    /// </summary>
    public SoundClip _levelUpSecondaryMusic = new();
    public SoundClip _levelUpTrigger = new();
    public SoundClip _levelUpReward = new();

    public MusicClip _dailyBonusMusic = new();
    public SoundClip _dailyBonusTrigger = new();
    public SoundClip _dailyBonusWooshFail = new();
    public SoundClip[] _dailyBonusWooshWins = [];
    public SoundClip _dailyBonusWooshTotal = new();
    public SoundClip _dailyBonusCounter = new();
    public SoundClip _dailyBonusCollect = new();

    /// <summary>
    /// GetSoundForPrize falls back to this one for prizes other than experience, VIP points, max
    /// bet and key, so a new type sounds like coins until it gets a case there.
    /// </summary>
    public SoundClip _rewardCoins = new();
    public SoundClip _rewardXp = new();
    public SoundClip _rewardVip = new();
    public SoundClip _rewardMaxBet = new();
    public SoundClip _rewardKey = new();

    public SoundClip[] _defaultReelSpinLoops = [];
    public SoundClip _defaultReelStart = new();
    public SoundClip _defaultReelStop = new();
    public SoundClip _defaultSuspenseSound = new();
    public SoundClip _defaultExpandingWildSound = new();

    public SoundClip[] _defaultBonusSymbolHits = [];
    public SoundClip[] _defaultScatterSymbolHits = [];
    public SoundClip _defaultWildSymbolHit = new();

    /// <summary>Tells that free spins were won.</summary>
    public SoundClip _defaultToScatterSound = new();
    public SoundClip _defaultToBonusSound = new();

    public SoundClip _bigWinSound = new();
    public SoundClip[] _winLineWoosh = [];
    public SoundClip _jackpotWinner = new();

    public SoundClip[] _goodPickSounds = [];
    public SoundClip[] _badPickSounds = [];

    public SoundClip[] _pachinkoPegHit = [];
    public SoundClip[] _pachinkoBasketHit = [];

    public GenericBigWinSounds.RangedSound[] _rangedWinSounds = [];
    public GenericBigWinSounds.RangedSound[] _rangedBigWinSounds = [];

    public SoundClip _brisbow_SFX_Riser_1 = new();
    public SoundClip _brisbow_normal_stop = new();
    public SoundClip _brisbow_shing = new();
    public SoundClip _brisbow_bonus_trigger = new();
    public SoundClip _brisbow_scatter_trigger = new();
    public SoundClip _brisbow_nudge_1 = new();
    public SoundClip _brisbow_nudge_2 = new();
    public SoundClip _brisbow_nudge_3 = new();
    public SoundClip _brisbow_nudge_4 = new();
    public SoundClip _brisbow_nudge_5 = new();
    public SoundClip _brisbow_rumble = new();
    public SoundClip _brisbow_cascade = new();
    public SoundClip _brisbow_rumble_v2 = new();
    public SoundClip _brisbow_riser_end = new();
    public SoundClip _brisbow_rumble_v3 = new();
    public SoundClip _brisbow_wild_chance = new();

    /// <summary>
    /// By its type this is a sound and not music, so by default it follows the effects volume and
    /// leaves the present track playing.
    /// </summary>
    public SoundClip _bonusEntranceBgm = new();
    public MusicClip _bonusMusicClip = new();

    public SoundClip _textWooshIn = new();
    public SoundClip _textWooshOut = new();
    public SoundClip _twinkle = new();

    public SoundClip[] _prizeSpinnerTones = [];
    public SoundClip _prizeSelectSound = new();
    public SoundClip _prizeWinSound = new();
    /// <summary>
    /// AudioVoPack has a list of the same name; the two are separate, and filling one leaves the
    /// other as it was.
    /// </summary>
    public SoundClip[] _selectionsRemainingVO = [];
    public SoundClip _prizeSpinWhoosh = new();

    public SoundClip _startBurst = new();
    public SoundClip _winnerBonusOnFireSound = new();
}
