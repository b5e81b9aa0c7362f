namespace Quillmarsh.Game;

/// <summary>What stands between winning free spins and playing them.</summary>
public enum FreeSpinSelectionType
{
    None = 0,

    /// <summary>A wheel decides what a symbol will be worth.</summary>
    BonusPrize = 1,

    /// <summary>The player picks the number of spins and their wild multipliers.</summary>
    Multiplier = 2,
    StaticScreen = 3,

    /// <summary>The player picks, and a listener of the theme makes something of it.</summary>
    Generic = 4,
}
