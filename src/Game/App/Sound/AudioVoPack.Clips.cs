/*
 * Holds the clips of one announcer, which begin without audio so that a voice may leave some out.
 * Six short cheers among them are gathered by CreateRandomExclamationsList for
 * GetRandomExclamation to draw from; a new cheer joins the draw only when it is added to that list
 * as well. Those six must not be set to null, since the gathering step looks inside each of them
 * for its audio.
 */
namespace Quillmarsh.Game;

// What the announcer can say; every clip may be missing.
public sealed partial class AudioVoPack
{
    public SoundClip _brisbow_VO_bonus = new();
    public SoundClip _brisbow_VO_onemore = new();
    public SoundClip _brisbow_VO_chance = new();
    public SoundClip _brisbow_VO_doublewildchance = new();
    /// <summary>
    /// The counts 1 to 10 are separate fields, not a list, so code that has a number must choose
    /// the field itself.
    /// </summary>
    public SoundClip _brisbow_VO_1_Bonus = new();
    public SoundClip _brisbow_VO_2_Bonus = new();
    public SoundClip _brisbow_VO_3_Bonus = new();
    public SoundClip _brisbow_VO_4_Bonus = new();
    public SoundClip _brisbow_VO_5_Bonus = new();
    public SoundClip _brisbow_VO_6_Bonus = new();
    public SoundClip _brisbow_VO_7_Bonus = new();
    public SoundClip _brisbow_VO_8_Bonus = new();
    public SoundClip _brisbow_VO_9_Bonus = new();
    public SoundClip _brisbow_VO_10_Bonus = new();
    public SoundClip _brisbow_VO_Retrigger = new();
    public SoundClip _brisbow_VO_twomore = new();
    public SoundClip _brisbow_VO_bonus_to_wild = new();
    public SoundClip _brisbow_VO_five_of_a_kind = new();
    public SoundClip _brisbow_VO_big_win = new();
    public SoundClip _brisbow_VO_mega_win = new();
    public SoundClip _brisbow_VO_epic_win = new();
    public SoundClip _brisbow_VO_congratulations = new();
    public SoundClip _brisbow_wild_chance = new();
    public SoundClip _twoTimes = new();
    public SoundClip _threeTimes = new();
    public SoundClip _fiveTimes = new();
    public SoundClip _brisbow_VO_Amazing = new();
    public SoundClip _brisbow_VO_Awesome = new();
    public SoundClip _brisbow_VO_Crazy = new();
    public SoundClip _brisbow_VO_Fabulous = new();
    /// <summary>
    /// This clip and _brisbow_VO_ThankYou stand among the cheers but are not part of the random
    /// draw.
    /// </summary>
    public SoundClip _brisbow_VO_GoodLuck = new();
    public SoundClip _brisbow_VO_ThankYou = new();
    public SoundClip _brisbow_VO_Wow = new();
    public SoundClip _brisbow_VO_YouAreAStar = new();
    public SoundClip _brisbow_VO_YouAreHavingFun = new();
    public SoundClip _brisbow_VO_YoureAWinner = new();
    public SoundClip _brisbow_VO_Sweet = new();
    /// <summary>
    /// Starts empty, so check the length before taking an entry by number.
    /// </summary>
    public SoundClip[] _youWonXBonusPrizeVO = [];
    public SoundClip _bonusPrizeSelectionVO = new();
    public SoundClip[] _youWonXBonusSelectionAnd7FreeSpinsVO = [];
    public SoundClip _freeGamesStartVO = new();
    public SoundClip _levelUpVO = new();
    public SoundClip _totalBonusPrizesVO = new();
    public SoundClip[] _selectionsRemainingVO = [];
    public SoundClip _youWon7FreeGames = new();
    public SoundClip _youWon12FreeGames = new();
    public SoundClip _youWon50FreeGames = new();
    public SoundClip _selectADragon = new();
    public SoundClip _tapTheScreen = new();
    public SoundClip _youWonPachinko = new();
    public SoundClip[] _wonCredits = [];
}
