using System.Globalization;
using Quillmarsh.Protocol;
using static Quillmarsh.Protocol.PromoAction;

namespace Quillmarsh.Game;

/// <summary>Reads the actions of an offer, such as "Buff-Coins-50-60-all".</summary>
public static class PromoActionText
{
    /// <summary>An unknown first word gives an action that does nothing; null when the rest does not fit the word.</summary>
    public static PromoAction? Parse(string promoId, string text)
    {
        var pieces = text.Split('-');
        if (!HelperMethods.TryParseEnum(pieces[0], out ActionType type))
            type = ActionType.None;
        var action = new PromoAction { _type = (int)type, _promoId = promoId };
        switch (type, pieces)
        {
            case (ActionType.Buff, [_, var gift, var percent, var minutes, .. var themes])
                when HelperMethods.TryParseEnum(gift, out GiftType kind) && IsNumber(percent, out action._buffModifier) && IsNumber(minutes, out action._minutes):
                action._gift = (int)kind;
                action._themeIds = [.. themes];
                return action;
            case (ActionType.NewUnlockCost, [_, var price, var minutes, .. var themes]) when IsNumber(price, out action._amount) && IsNumber(minutes, out action._minutes):
                action._themeIds = [.. themes];
                return action;
            case (ActionType.TryEnterMachine, _):
                action._themeIds = [.. pieces[1..]];
                return action;
            case (ActionType.ShowLimit, [_, var limit, ..]) when IsNumber(limit, out action._amount):
            case (ActionType.None or ActionType.WheelSpin or ActionType.OpenAppPage, _):
                return action;
            default:
                Logger.LogError($"PromoAction: cannot read \"{text}\" of promo {promoId}");
                return null;
        }
    }

    private static bool IsNumber(string text, out double number) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && double.IsFinite(number);
}
