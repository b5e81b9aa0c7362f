namespace Quillmarsh.Game;

/// <summary>The kind of a theme's bonus game, for the texts that speak of it.</summary>
public enum SlotMachineBonusGameType
{
    /// <summary>Texts call it pachinko, too.</summary>
    OldBonus = 0,
    Pachinko = 1,
    WhackAMole = 2,

    /// <summary>The board game of <see cref="DezezUzuMiniGame"/>.</summary>
    DezezUzu = 3,
    ProgressivePick = 4,
    GenericMinigame = 5,
    Wheel = 6,
}
