using System.Globalization;
using System.Text.Json.Serialization;

namespace Quillmarsh.Protocol;

/// <summary>Something that a promotion does besides giving goods.</summary>
public class PromoAction
{
    /// <summary>An <see cref="ActionType"/>.</summary>
    public int _type;

    /// <summary>What a buff raises: a <see cref="GiftType"/>.</summary>
    public int _gift;

    /// <summary>The new price of a machine, or how often a promotion may show.</summary>
    public double _amount;

    public double _minutes;

    /// <summary>What a buff adds to the player's gains, in percent.</summary>
    public double _buffModifier;

    /// <summary>The machines that the action is about.</summary>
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
