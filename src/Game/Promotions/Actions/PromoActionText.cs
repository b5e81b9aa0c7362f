/*
 * Turns the text of a promotion's action into a PromoAction. Parse splits it at the hyphens and
 * takes the type from the first piece; TryFill then reads the other pieces by their position,
 * which depends on that type. When TryFill fails, the action may be half filled, so Parse logs the
 * text and drops it.
 */
using System.Globalization;
using Quillmarsh.Protocol;
using static Quillmarsh.Protocol.PromoAction;

namespace Quillmarsh.Game;

/// <summary>Reads the actions of an offer, such as "Buff-Coins-50-60-all".</summary>
public static class PromoActionText
{
    /// <summary>
    /// Reads one action. An unknown first word gives one that does nothing; null when the rest does not fit the word.
    /// </summary>
    public static PromoAction? Parse(string promoId, string text)
    {
        // Each hyphen separates, so no number can carry a minus sign: "-50" leaves an empty piece,
        // which IsNumber refuses.
        var pieces = text.Split('-');
        if (!HelperMethods.TryParseEnum(pieces[0], out ActionType type))
            type = ActionType.None;
        var action = new PromoAction { _type = (int)type, _promoId = promoId };
        if (TryFill(action, type, pieces))
            return action;
        Logger.LogError($"PromoAction: cannot read \"{text}\" of promo {promoId}");
        return null;
    }

    private static bool TryFill(PromoAction action, ActionType type, string[] pieces)
    {
        switch (type)
        {
            // Buff-gift-percent-minutes-machines
            case ActionType.Buff:
                // "Buff-Coins-50-60-all" gives a modifier of 50 for 60 minutes, which GetBuffMod
                // later turns into 0.5. With just four pieces the list of machines is empty, not
                // out of range.
                if (pieces.Length < 4 || !HelperMethods.TryParseEnum(pieces[1], out GiftType gift))
                    return false;
                action._gift = (int)gift;
                action._themeIds = [.. pieces[4..]];
                return IsNumber(pieces[2], out action._buffModifier) && IsNumber(pieces[3], out action._minutes);
            // NewUnlockCost-price-minutes-machines
            case ActionType.NewUnlockCost:
                if (pieces.Length < 3)
                    return false;
                action._themeIds = [.. pieces[3..]];
                return IsNumber(pieces[1], out action._amount) && IsNumber(pieces[2], out action._minutes);
            // TryEnterMachine-machines
            case ActionType.TryEnterMachine:
                action._themeIds = [.. pieces[1..]];
                return true;
            // ShowLimit-times
            case ActionType.ShowLimit:
                return pieces.Length > 1 && IsNumber(pieces[1], out action._amount);
            case ActionType.None or ActionType.WheelSpin or ActionType.OpenAppPage:
                return true;
            // A type that the enum knows but no case reads ends here and makes Parse return null,
            // unlike an unknown word, which became None.
            default:
                return false;
        }
    }

    /// <summary>
    /// The invariant culture reads "1.5" alike on every computer; infinity and NaN are refused, as
    /// they would spoil later sums and end times.
    /// </summary>
    private static bool IsNumber(string text, out double number) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && double.IsFinite(number);
}
