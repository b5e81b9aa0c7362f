/*
 * Names the symbol values that have a fixed role and sorts values into low and middle ones by
 * comparing enum numbers. The two tests share the bound MAX_LOW_SYMBOL.
 */
namespace Quillmarsh.Game;

/// <summary>How one symbol of a theme looks and what the paytable says about it.</summary>
public partial class Symbol
{
    public const SymbolValue BONUS_GAME_SYMBOL = SymbolValue.Hi_Bonus;
    public const SymbolValue FREE_SPIN_SYMBOL = SymbolValue.Hi_Scatter;
    public const SymbolValue EXP_SYMBOL = SymbolValue.Xp_Star;
    public const SymbolValue MAX_LOW_SYMBOL = SymbolValue.Low7;
    public const SymbolValue MAX_MID_SYMBOL = SymbolValue.Mid7;
    public const SymbolValue TOURNAMENT_SYMBOL = SymbolValue.Tournament_Symbol;
    public const SymbolValue JACKPOT_SYMBOL = SymbolValue.Jackpot_Symbol;

    public SymbolValue _value;
    public string _name = "";
    public string _desc = "";
    public string _hint = "Make everything awesome";

    /// <summary>
    /// Both ends count, so Low1 and Low7 are low.
    /// </summary>
    public static bool IsLowSymbol(SymbolValue value) => value is >= SymbolValue.Low1 and <= MAX_LOW_SYMBOL;

    /// <summary>
    /// Starts just above Low7, so no value is both low and middle.
    /// </summary>
    public static bool IsMidSymbol(SymbolValue value) => value is > MAX_LOW_SYMBOL and <= MAX_MID_SYMBOL;
}
