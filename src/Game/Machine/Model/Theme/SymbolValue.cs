/*
 * Gives the symbols of strips, paytables and boards consecutive numbers, with None at 0, the value
 * of an unset field.
 */
namespace Quillmarsh.Game;

/// <summary>Every symbol that a reel of any machine can hold.</summary>
public enum SymbolValue
{
    None = 0,
    Low1 = 1,
    Low2 = 2,
    Low3 = 3,
    Low4 = 4,
    Low5 = 5,
    Low6 = 6,
    Low7 = 7,
    Mid1 = 8,
    Mid2 = 9,
    Mid3 = 10,
    Mid4 = 11,
    Mid5 = 12,
    Mid6 = 13,
    Mid7 = 14,
    Hi_Wild = 15,
    Hi_Bonus = 16,
    Hi_Scatter = 17,
    Xp_Star = 18,
    Hi_Expanding_Scatter = 19,
    Hi_Expanding_Wild = 20,
    Hi_Special1 = 21,
    Tournament_Symbol = 22,
    Jackpot_Symbol = 23,
    Hi_Special2 = 24,
    Hi_Special3 = 25,
    Hi_Special4 = 26,
    /// <summary>
    /// One past the last symbol, 26; not a symbol itself.
    /// </summary>
    END_ENUM = 27,
}
