/*
 * Turns a rule's text into the words for the line. FormatString finds each placeholder and asks
 * OfWin, OfSpin and OfMachine in that order; the first answer that isn't null is used. An empty
 * string is an answer and makes the placeholder vanish, while null passes the name on and in the
 * end leaves it as written.
 */
using System.Text.RegularExpressions;
using static Quillmarsh.Game.HelperMethods;
using static Quillmarsh.Game.InformationMessage;

namespace Quillmarsh.Game;

// A placeholder whose value is not known at the moment stays as it was written.
public partial class InformationMessages
{
    /// <summary>
    /// Only capitals and underscores between two percent signs match, so a plain "50%" in a text is
    /// left alone.
    /// </summary>
    [GeneratedRegex("%([A-Z_]+)%")]
    private static partial Regex Placeholder { get; }

    /// <summary>A rule's text with the values of the win, the spin and the machine in it.</summary>
    public string FormatString(InformationMessage rule, PaylineResult? win)
    {
        // Only rules for a win moment may use the win's values. In other rules a name such as
        // %PAYOUT% stays as written, even if a win was handed in.
        if ((rule._showEvent & (ShowEvent.OnWin | ShowEvent.OnWinFS)) == 0)
            win = null;
        // Inserted values are not searched for placeholders again, but the brackets go last, so
        // those within a value vanish too.
        return Placeholder.Replace(rule._text, found =>
        {
            var name = found.Groups[1].Value;
            return OfWin(name, win) ?? OfSpin(name) ?? OfMachine(name, rule) ?? found.Value;
        }).Replace("[", "").Replace("]", "");
    }

    private string? OfWin(string name, PaylineResult? win)
    {
        if (win == null)
            return null;
        // A payout of 5 at a last bet of 200 gives ToPayout 1000 for WIN_AMOUNT, while PAYOUT
        // shows the bare 5. The prefix is "3x " for a multiplier of 3 and empty for 1.
        return name switch
        {
            "WIN_AMOUNT" when Model._currentSpinResultSummary is { } summary =>
                FixRounding(summary.ToPayout(win._payOut * Model._lastBetAmount)),
            "PAYOUT" => FixRounding(win._payOut),
            "MULTIPLIER" => $"{win._multiplier}",
            "MULTIPLIER_PREFIX" => win._multiplier >= 2 ? $"{win._multiplier}x " : "",
            "SYMBOL_COUNT" => $"{win._count}",
            "SYMBOL_NAME" => win._isGroupMatch ? "ANY " + GetGroupName(win) : GetSymbolName(win._symbol, ""),
            "RESULT_NUM_WAYS_SUFFIX" => PaysWays && win._accumulate >= 2 ? $" on {win._accumulate} Ways" : "",
            _ => null,
        };
    }

    private string? OfSpin(string name)
    {
        var summary = _slotMachine._lastSpinResultSummary;
        var lastWin = _slotMachine._lastWinResultSummary;
        // The banner is still counting towards the total; the line must not give it away.
        var isSecret = _slotMachine._gotBigWin && !_slotMachine._bigWinBannerClosed;
        // While the reels turn, the total of free spins holds their win already.
        var comingWin = _slotMachine._isSpinning ? Model._currentSpinResultSummary?._totalPayout ?? 0 : 0;
        // A secret total gives an empty string, so the placeholder disappears; a missing summary
        // falls through to null. For FREE_SPINS_WIN_AMOUNT, a total of 900 with a win of 300 still
        // on the reels shows 600 until they stop.
        return name switch
        {
            "SCATTER_NUM" when summary?._freeSpinsPaylines.Count > 0 => $"{summary._freeSpinsPaylines[0]._count}",
            "TOTAL_WIN_AMOUNT" when summary != null => isSecret ? "" : FixRounding(summary._totalPayout),
            "TOTAL_WIN_AMOUNT_WITH_PREFIX" when summary != null =>
                isSecret ? "" : $"Win {FixRounding(summary._totalPayout)}: ",
            "RESULT_FREE_SPINS" when summary != null => $"{summary._freeSpins}",
            "RESULT_MINIGAME_PLAYS" when summary != null => $"{summary._minigamePlays}",
            "LAST_WIN_PREFIX" => lastWin == null ? "" : $"Last Win {FixRounding(lastWin._totalPayout)}: ",
            "LAST_WIN_AMOUNT" when lastWin != null => FixRounding(lastWin._totalPayout),
            "RESULT_NUM_PAYLINES" => $"{_slotMachine._lastPaylineResults.Count:N0}",
            "FREE_SPINS_WIN_AMOUNT" => FixRounding(Model._freeSpinPayout - comingWin),
            "FREE_SPINS_LAST_WIN_AMOUNT" => FixRounding(_slotMachine._lastFreeSpinPayout),
            "FREE_SPINS" => $"{_slotMachine._prevNumFreeSpins}",
            _ => null,
        };
    }

    private string? OfMachine(string name, InformationMessage rule)
    {
        if (Model._themeConfig is not { } theme)
            return null;
        var lines = Model._spinResolver._numPayLines;
        // The arm for ways has to stand before the one for lines, which would otherwise answer for
        // both. Symbol names get the placeholder's own name as their fallback.
        return name switch
        {
            "THEME_NAME" => theme._name,
            "SCATTER" => GetSymbolName(SymbolValue.Hi_Scatter, name).ToUpperInvariant(),
            "WILD" => GetSymbolName(SymbolValue.Hi_Wild, name).ToUpperInvariant(),
            "BONUS" => GetSymbolName(SymbolValue.Hi_Bonus, name).ToUpperInvariant(),
            "BONUS_GAME" => Paytable.GetBonusGameName(theme).ToUpperInvariant(),
            "LINE_TYPE" when PaysWays => "ways",
            "LINE_TYPE" => lines == 1 ? "line" : "lines",
            "MAX_LINES" => $"{(PaysWays ? theme.GetNumPaylines() : lines)}",
            "TOURNEY_MIN_BET" => GetLeastTournamentBet(),
            "MECH_REWARD" when rule._data != "" => Model.GetCustomMechanics(rule._data)?.RewardLiteral() ?? "",
            _ => null,
        };
    }

    private bool PaysWays => Model._themeConfig?._use1024Paylines == true;

    /// <summary>
    /// Adds the ante to the least bet: 100 with an ante of 25 gives 125. Without a tournament or a
    /// positive least bet it answers null, and the placeholder stays.
    /// </summary>
    private string? GetLeastTournamentBet()
    {
        var tournament = Model._tdm;
        var least = tournament?.MinBetAmount ?? 0;
        if (tournament == null || least <= 0)
            return null;
        return FixRounding(least + tournament.GetBetAnteAmount(least, checkBet: false));
    }

    /// <summary>
    /// These two symbols have fixed names and are never looked up in the machine's collection.
    /// </summary>
    private string GetSymbolName(SymbolValue symbol, string fallback) => symbol switch
    {
        SymbolValue.Tournament_Symbol => "Tournament Points",
        SymbolValue.Xp_Star => "Bonus Experience",
        _ => Model._symbolCollectionManagerModel.GetNameForSymbolIdSafe(symbol, fallback),
    };

    /// <summary>
    /// Starts from the group's own name and lets the symbols replace it. If several carry an
    /// override, the last one that isn't empty counts; an unknown group has no symbols to go
    /// through and keeps its name.
    /// </summary>
    private string GetGroupName(PaylineResult win)
    {
        var name = win._groupName;
        foreach (var id in Model._spinResolver._payoutTable.GetPayoutForGroup(name)?._source._symbols ?? [])
        {
            var symbol = Model._symbolCollectionManagerModel.GetSymbolForSymbolId(id);
            var ownName = symbol?._paytableHints._groupNameOverride;
            if (!string.IsNullOrEmpty(ownName))
                name = ownName;
        }
        return name;
    }
}
