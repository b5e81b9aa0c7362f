using System.Globalization;
using System.Text.Json.Serialization;

namespace Quillmarsh.Protocol;

/// <summary>Something that a promotion does besides giving goods.</summary>
public class PromoAction
{
    public int _type;
    public int _gift;
    public double _amount;
    public double _minutes;
    public double _buffModifier;
    public List<string>? _themeIds;
    public DateTime _endTime;

    [JsonIgnore] public string? _promoId;

    public enum ActionType
    {
        None,
        Buff,
        TryEnterMachine,
        NewUnlockCost,
        WheelSpin,
        OpenAppPage,
        ShowLimit,
    }

    public enum GiftType
    {
        None,
        Coins,
        Exp,
        Keys,
        Gems,
    }

    /// <summary>All that the action says, for the log.</summary>
    public string ToStringSpecial() => string.Create(CultureInfo.InvariantCulture,
        $"ActionType({(ActionType)_type}), GiftType({(GiftType)_gift}), Amount({_amount}), Duration({_minutes}), "
        + $"BuffMod({_buffModifier}%), ThemeIds({string.Join(",", _themeIds ?? [])}), EndTime({_endTime})");
}
