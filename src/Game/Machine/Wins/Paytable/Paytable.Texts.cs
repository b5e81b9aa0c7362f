/*
 * Makes the captions, details and body texts of the pages. The public methods take the words in a
 * symbol's hints first and otherwise choose a sentence by the symbol's value, filled in with names
 * and numbers from the theme and the machine's mechanics. The private helpers supply those parts,
 * fill the placeholders of the ways and islands texts, and word how the machine plays and pays.
 * Nothing is stored, so a text follows the model as it is at the time of the call.
 */
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game;

// What the pages say where the theme has no words of its own.
public partial class Paytable
{
    public string _waysToPayText = "Playing ways to pay machine.";
    public string _islandsText = "";

    /// <summary>What a machine's bonus game is called in texts.</summary>
    public static string GetBonusGameName(SlotMachineThemeConfig theme)
    {
        // Pachinko goes by this fixed name; other games by the name on the mini-game prefab, or
        // the theme's name if there is no prefab or no name on it.
        if (HasPachinko(theme))
            return "pachinko";
        var name = theme._genericMiniGamePrefab?.Get<MiniGameBase>()?._name;
        return name.IsEmpty() ? theme._name : name;
    }

    /// <summary>The title of a symbol's page.</summary>
    public string GetSymbolCaption(Symbol symbol)
    {
        if (symbol._paytableHints._caption.IsNotEmpty())
            return symbol._paytableHints._caption;
        // A wild called "Wild" becomes "WILD SYMBOL" and not "WILD WILD"; one called "Lion"
        // becomes "WILD LION".
        return symbol._value switch
        {
            Hi_Bonus => GetBonusGameName(Theme).ToUpperInvariant() + " BONUS",
            Hi_Scatter => "FREE SPINS",
            Hi_Wild => NameOf(symbol) == "WILD" ? "WILD SYMBOL" : "WILD " + NameOf(symbol),
            _ => NameOf(symbol) + " SYMBOL",
        };
    }

    /// <summary>The line under the title of a symbol's page.</summary>
    public string GetSymbolCaptionDetails(Symbol symbol)
    {
        if (symbol._paytableHints._captionDetails.IsNotEmpty())
            return symbol._paytableHints._captionDetails;
        // The first matching arm wins, so the bonus arms with a condition must stay above the
        // plain one. Symbols of other values get no line.
        return symbol._value switch
        {
            Hi_Wild => $"Substitutes for ALL symbols except {GetBonusAndScatterNames()}.",
            Hi_Scatter => $"Go for BIG WINS with {GetFreeSpinsAmount()} FREE SPINS!",
            Hi_Bonus when HasPachinko(Theme) => "WIN BIG with 10 FREE Pachinko Balls!",
            Hi_Bonus when Theme._bonusGameType == SlotMachineBonusGameType.ProgressivePick =>
                "Find the PRIZE to WIN BIG!",
            Hi_Bonus => $"WIN BIG with the {Theme._name} BONUS GAME!",
            _ => "",
        };
    }

    /// <summary>What a symbol's page says of it.</summary>
    public string GenerateBodyText(Symbol symbol, Symbol.PaytableHints hints)
    {
        // Words from the hints may hold placeholders, so they go through Fill; the sentences below
        // are put together complete.
        if (hints._bodyText.IsNotEmpty())
            return PaytableWords.Fill(hints._bodyText, Model);
        var name = NameOf(symbol);
        var others = GetBonusAndScatterNames();
        // The mechanic's presence on the machine decides this, not the symbol's own hints, and it
        // changes the scatter's text as well as the wild's.
        var expands = Model.GetCustomMechanics<ExpandingSymbols>() != null;
        // The guarded arms stand before the general ones for the same value, which would otherwise
        // catch them. Symbols that are not wild, scatter or bonus show their own description.
        return symbol._value switch
        {
            Hi_Wild when expands =>
                "This is an EXPANDING WILD symbol.\n"
                + "Has a chance to EXPAND and turn ALL SYMBOLS on its reel WILD!\n"
                + $"Substitutes for ALL symbols except {others}. ",
            Hi_Wild =>
                "This is a WILD symbol.\n"
                + $"Substitutes for ALL symbols except {others}.\n"
                + $"Does not substitute for {others} to complete winning {others} combinations "
                + "or activate the FREE SPINS & BONUS GAMES.",
            Hi_Scatter =>
                $"3+ {name} awards {GetFreeSpinsAmount()} FREE SPINS. \n"
                + (expands ? "WILD SYMBOL always EXPANDS during FREE SPINS!\n" : "")
                + "FREE SPINS may be retriggered. \n"
                + "FREE SPINS are played at the same Bet Size which triggered the FREE SPINS.",
            Hi_Bonus when HasPachinko(Theme) =>
                $"3+ {name} awards the PACHINKO BONUS.\n"
                + "Land each PACHINKO BALL in a BASKET to WIN the corresponding PRIZE!\n"
                + "Watch out for pegs and other objects which may throw your Pachinko Ball off course.",
            Hi_Bonus =>
                $"3+ {name} awards the {GetBonusGameName(Theme)} BONUS GAME.\n"
                + "TOUCH to reveal COINS and WIN!\n"
                + " Revealing a SPECIAL PRIZE awards ALL currently hidden COIN PRIZES!\n"
                + "Revealing something BAD ends the BONUS.\n"
                + "Total Bonus Prize is the sum of ALL revealed COINS.",
            _ => symbol._desc,
        };
    }

    /// <summary>
    /// Two bonus types count as pachinko; the name, the details and the body text all ask here, so
    /// that they agree.
    /// </summary>
    private static bool HasPachinko(SlotMachineThemeConfig theme) =>
        theme._bonusGameType is SlotMachineBonusGameType.OldBonus or SlotMachineBonusGameType.Pachinko;

    private static string NameOf(Symbol symbol) => symbol._name.ToUpperInvariant();

    private string GetFreeSpinsAmount()
    {
        // Without a rule of its own the machine gives the standard number. With one, equal amounts
        // of 10 and 10 read "10", while 5 and 20 read "up to 20".
        if (Model.GetCustomMechanics<CustomFreeSpins>() is not { } rule)
            return $"{SlotMachineModel.FREE_SPINS}";
        return rule._on2Amount == rule._on5Amount ? $"{rule._on2Amount}" : $"up to {rule._on5Amount}";
    }

    private string GetBonusAndScatterNames() => NamesOf(Hi_Bonus, Hi_Scatter);

    private string GetSpecialSymbolNames() => NamesOf(Hi_Bonus, Hi_Scatter, Hi_Special1, Xp_Star, Tournament_Symbol);

    /// <summary>
    /// Names follow the order of the values asked for, and the theme's order within one value: a
    /// bonus "Chest" and a scatter "Gem" give "CHEST &amp; GEM". Values that the theme lacks are
    /// passed over, and with none found the result is empty.
    /// </summary>
    private string NamesOf(params SymbolValue[] values) =>
        string.Join(" & ",
            values.SelectMany(value => Theme._symbols.Where(symbol => symbol._value == value)).Select(NameOf));

    /// <summary>
    /// Five reels of three rows make 3^5 = 243 ways, and of four rows 4^5 = 1024.
    /// </summary>
    private string GetNumberOfPaylinesLiteral() =>
        OnWays("two hundred and forty-three", "one thousand and twenty-four");

    private string GetBaseBet() =>
        OnWays($"{PaylineResult.WTP_MULTIPLIER_243}", $"{PaylineResult.WTP_MULTIPLIER_1024}");

    /// <summary>
    /// Picks by the reels' shape. A theme that doesn't pay by ways, or has another shape, gets an
    /// empty string, so the placeholder vanishes from the text.
    /// </summary>
    private string OnWays(string threeRows, string fourRows)
    {
        if (!Theme._use1024Paylines)
            return "";
        return Theme._reelConfigId switch
        {
            ReelsConfig.ReelsConfiguration.Config3x5 => threeRows,
            ReelsConfig.ReelsConfiguration.Config4x5 => fourRows,
            _ => "",
        };
    }

    /// <summary>
    /// The islands text passes through here too; it is used only when the theme doesn't pay by
    /// ways, so %PAYLINES_LITERAL% and %BASEBET% come out empty in it.
    /// </summary>
    private string FormatWaysToPayText(string input) => input
        .Replace("%MIN_BET%", PaytableWords.Amount(Model._minBetAmount))
        .Replace("%PAYLINES_LITERAL%", GetNumberOfPaylinesLiteral())
        .Replace("%SPECIAL%", GetSpecialSymbolNames())
        .Replace("%BASEBET%", GetBaseBet());

    /// <summary>
    /// This is the line under the caption of the pages that show symbols with their amounts;
    /// islands are tested first because they have no count to name.
    /// </summary>
    private string HowItPlays()
    {
        if (Theme._useIslandPays)
            return "This game pays islands of like symbols.";
        var count = Theme.GetNumPaylines();
        if (Theme._use1024Paylines)
            return $"This game plays {count} ways.";
        return count == 1 ? "This game plays 1 line." : $"This game plays {count} lines.";
    }

    private string HowLinesPay()
    {
        const string FROM_LEFT = "All pays left to right";
        // Scatter groups with a rule to pay from the left are no exception to the sentence, so
        // they are gathered first and passed over below.
        var groupsFromLeft = Model._customMechanics.OfType<CustomMultipleSymbolsScatterPayline>()
            .Where(rule => rule._payoutLeftToRight).Select(rule => rule._groupName).ToList();
        // Only the first exception is named, even if the machine has more.
        var exception = Model._customMechanics.OfType<CustomScatterPayout>()
            .FirstOrDefault(rule => !groupsFromLeft.Contains(rule._groupName));
        if (exception == null)
            return FROM_LEFT;
        // A scatter that pays as a group goes by the group's name, in the plural; a single one
        // goes by its symbol's name.
        if (exception._useGroupPayline)
            return $"{FROM_LEFT} except {exception._groupName.ToUpperInvariant()} which pay ANY";
        var scatter = NamesOf(exception._symbol);
        // If the theme has no such symbol, there is nothing to name and the plain sentence stands.
        return scatter == "" ? FROM_LEFT : $"{FROM_LEFT} except {scatter} which pays ANY";
    }
}
