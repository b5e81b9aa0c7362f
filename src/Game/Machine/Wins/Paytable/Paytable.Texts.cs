using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game;

// What the pages say where the theme has no words of its own.
public partial class Paytable
{
    public string _waysToPayText = "Playing ways to pay machine.";
    public string _islandsText = "";

    /// <summary>What a machine's bonus game is called in texts.</summary>
    public static string GetBonusGameName(SlotMachineThemeConfig theme) =>
        HasPachinko(theme) ? "pachinko"
        : theme._genericMiniGamePrefab?.Get<MiniGameBase>()?._name is { Length: > 0 } name ? name
        : theme._name;

    /// <summary>The title of a symbol's page.</summary>
    public string GetSymbolCaption(Symbol symbol) => symbol._paytableHints._caption.IsNotEmpty() ? symbol._paytableHints._caption : symbol._value switch
    {
        Hi_Bonus => GetBonusGameName(Theme).ToUpperInvariant() + " BONUS",
        Hi_Scatter => "FREE SPINS",
        Hi_Wild => NameOf(symbol) == "WILD" ? "WILD SYMBOL" : "WILD " + NameOf(symbol),
        _ => NameOf(symbol) + " SYMBOL",
    };

    /// <summary>The line under that title.</summary>
    public string GetSymbolCaptionDetails(Symbol symbol) => symbol._paytableHints._captionDetails.IsNotEmpty() ? symbol._paytableHints._captionDetails : symbol._value switch
    {
        Hi_Wild => $"Substitutes for ALL symbols except {GetBonusAndScatterNames()}.",
        Hi_Scatter => $"Go for BIG WINS with {GetFreeSpinsAmount()} FREE SPINS!",
        Hi_Bonus when HasPachinko(Theme) => "WIN BIG with 10 FREE Pachinko Balls!",
        Hi_Bonus when Theme._bonusGameType == SlotMachineBonusGameType.ProgressivePick => "Find the PRIZE to WIN BIG!",
        Hi_Bonus => $"WIN BIG with the {Theme._name} BONUS GAME!",
        _ => "",
    };

    /// <summary>What a symbol's page says of it.</summary>
    public string GenerateBodyText(Symbol symbol, Symbol.PaytableHints hints)
    {
        if (hints._bodyText.IsNotEmpty())
            return PaytableWords.Fill(hints._bodyText, Model);
        var name = NameOf(symbol);
        var others = GetBonusAndScatterNames();
        var expands = Model.GetCustomMechanics<ExpandingSymbols>() != null;
        return symbol._value switch
        {
            Hi_Wild when expands => $"This is an EXPANDING WILD symbol.\nHas a chance to EXPAND and turn ALL SYMBOLS on its reel WILD!\nSubstitutes for ALL symbols except {others}. ",
            Hi_Wild => $"This is a WILD symbol.\nSubstitutes for ALL symbols except {others}.\n"
                + $"Does not substitute for {others} to complete winning {others} combinations or activate the FREE SPINS & BONUS GAMES.",
            Hi_Scatter => $"3+ {name} awards {GetFreeSpinsAmount()} FREE SPINS. \n{(expands ? "WILD SYMBOL always EXPANDS during FREE SPINS!\n" : "")}"
                + "FREE SPINS may be retriggered. \nFREE SPINS are played at the same Bet Size which triggered the FREE SPINS.",
            Hi_Bonus when HasPachinko(Theme) => $"3+ {name} awards the PACHINKO BONUS.\nLand each PACHINKO BALL in a BASKET to WIN the corresponding PRIZE!\n"
                + "Watch out for pegs and other objects which may throw your Pachinko Ball off course.",
            Hi_Bonus => $"3+ {name} awards the {GetBonusGameName(Theme)} BONUS GAME.\nTOUCH to reveal COINS and WIN!\n Revealing a SPECIAL PRIZE awards ALL currently hidden COIN PRIZES!\n"
                + "Revealing something BAD ends the BONUS.\nTotal Bonus Prize is the sum of ALL revealed COINS.",
            _ => symbol._desc,
        };
    }

    private static bool HasPachinko(SlotMachineThemeConfig theme) =>
        theme._bonusGameType is SlotMachineBonusGameType.OldBonus or SlotMachineBonusGameType.Pachinko;

    private static string NameOf(Symbol symbol) => symbol._name.ToUpperInvariant();

    private string GetFreeSpinsAmount() => Model.GetCustomMechanics<CustomFreeSpins>() is not { } rule ? "5"
        : rule._on2Amount == rule._on5Amount ? $"{rule._on2Amount}"
        : $"up to {rule._on5Amount}";

    private string GetBonusAndScatterNames() => NamesOf(Hi_Bonus, Hi_Scatter);

    private string GetSpecialSymbolNames() => NamesOf(Hi_Bonus, Hi_Scatter, Hi_Special1, Xp_Star, Tournament_Symbol);

    private string NamesOf(params SymbolValue[] values) =>
        string.Join(" & ",
            values.SelectMany(value => Theme._symbols.Where(symbol => symbol._value == value)).Select(NameOf));

    private string GetNumberOfPaylinesLiteral() =>
        OnWays("two hundred and forty-three", "one thousand and twenty-four");

    private string GetBaseBet() =>
        OnWays($"{PaylineResult.WTP_MULTIPLIER_243}", $"{PaylineResult.WTP_MULTIPLIER_1024}");

    private string OnWays(string threeRows, string fourRows) => !Theme._use1024Paylines ? "" : Theme._reelConfigId switch
    {
        ReelsConfig.ReelsConfiguration.Config3x5 => threeRows,
        ReelsConfig.ReelsConfiguration.Config4x5 => fourRows,
        _ => "",
    };

    private string FormatWaysToPayText(string input) => input
        .Replace("%MIN_BET%", PaytableWords.Amount(Model._minBetAmount))
        .Replace("%PAYLINES_LITERAL%", GetNumberOfPaylinesLiteral())
        .Replace("%SPECIAL%", GetSpecialSymbolNames())
        .Replace("%BASEBET%", GetBaseBet());

    private string HowItPlays() => Theme._useIslandPays ? "This game pays islands of like symbols."
        : $"This game plays {Theme.GetNumPaylines()} {(Theme._use1024Paylines ? "ways" : Theme.GetNumPaylines() == 1 ? "line" : "lines")}.";

    private string HowLinesPay()
    {
        var groupsFromLeft = Model._customMechanics.OfType<CustomMultipleSymbolsScatterPayline>()
            .Where(rule => rule._payoutLeftToRight).Select(rule => rule._groupName).ToList();
        return "All pays left to right" + Model._customMechanics.OfType<CustomScatterPayout>().FirstOrDefault(rule => !groupsFromLeft.Contains(rule._groupName)) switch
        {
            { _useGroupPayline: true } rule => $" except {rule._groupName.ToUpperInvariant()} which pay ANY",
            { } rule when NamesOf(rule._symbol) is { Length: > 0 } scatter => $" except {scatter} which pays ANY",
            _ => "",
        };
    }
}
