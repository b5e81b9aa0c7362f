namespace Quillmarsh.Game;

/// <summary>
/// The sounds that a <see cref="ReelSpinBlock"/> asks for; theme and landed symbols pick the clip. VO is a voice.
/// </summary>
public enum ReelSpinSFX
{
    None = 0,
    Build1 = 1,
    BonusLand = 2,
    ScatterLand = 3,
    WildLand = 4,
    NormalReelStop = 5,
    Shing = 6,
    BonusTrigger = 7,
    ScatterTrigger = 8,
    VOBonus = 9,
    VOOneMore = 10,
    VOChance = 11,
    VODoubleWildChance = 12,
    Nudge1 = 13,
    Nudge2 = 14,
    Nudge3 = 15,
    Nudge4 = 16,
    Nudge5 = 17,
    Rumble = 18,
    VO1Bonus = 19,
    VO2Bonus = 20,
    VO3Bonus = 21,
    VO4Bonus = 22,
    VO5Bonus = 23,
    VO6Bonus = 24,
    VO7Bonus = 25,
    VO8Bonus = 26,
    VO9Bonus = 27,
    VO10Bonus = 28,
    VORetrigger = 29,
    VOTwoMore = 30,
    ThemeLaughingHead = 31,
    VOBonusToWild = 32,
    Cascade = 33,
    RiserEnd = 34,
    RumbleV2 = 35,
    RumbleV3 = 36,
    VORandomExclamation = 37,
    Nudge = 38,
    ThemeReelAnimation = 39,

    /// <summary>The sound of whatever has just landed on the reel.</summary>
    CommonLandingSound = 40,
}
