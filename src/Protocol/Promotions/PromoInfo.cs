using System.Globalization;
using System.Text.Json.Serialization;

namespace Quillmarsh.Protocol;

/// <summary>One promotion as the server sends it, with the state that the game keeps on it.</summary>
public class PromoInfo
{
    // A single offer stands in the first five; _comboInfo has any number of them.
    public double _coinAmount;
    public double _expAmount;
    public int _keyAmount;
    public int _vipPoints;
    public string? _sku;

    /// <summary>The coin store's title while the promotion changes the store.</summary>
    public string? _coinStoreName;
    public string? _id;

    /// <summary>Of the promotions of one segment, only one at a time shows by itself.</summary>
    public string? _segmentName;

    /// <summary>The name of the bundle with the promotion's art.</summary>
    public string? _url;

    /// <summary>For how many minutes after it was seen the promotion keeps the others of its segment away.</summary>
    public double _triggerTime;

    /// <summary>After how many minutes the promotion counts as new again.</summary>
    public double _retriggerTime;
    public string? _type;
    public string? _trigger;
    [JsonIgnore] public TriggerType _triggerType;
    [JsonIgnore] public PromoType _promoType;

    /// <summary>The least number of minutes between two times that the promotion shows by itself.</summary>
    public int _showTime;

    /// <summary>The lowest comes first; among equals, the lowest <see cref="_priority2"/>.</summary>
    public int _priority;

    /// <summary>The promotion's place in the server's list.</summary>
    [JsonIgnore] public int _priority2;

    /// <summary>The name of the one VIP level that gets the promotion; every player does if none, or "All".</summary>
    public string? _vipLevel;
    public DateTime _startDateUTC;
    public DateTime _endDateUTC;
    public List<IAPPackageData>? _iapPackageData;

    /// <summary>How many minutes the promotion's countdown lasts.</summary>
    public double _promoTime;
    public List<ComboInfo>? _comboInfo;
    public SaleType _saleType;
    public double _salePercent;

    /// <summary>A developer has skipped it.</summary>
    [JsonIgnore] public bool _forceSkip;

    /// <summary>0 when the art was not asked for, 1 while it comes, 2 when it is here.</summary>
    [JsonIgnore] public int _downloadStatus;

    public enum TriggerType
    {
        Auto,
        Welcome,
        ConsecutiveDays,

        /// <summary>Out of coins outside a tournament.</summary>
        OocNoTourney,

        /// <summary>Out of coins in a tournament.</summary>
        OocTourney,
        Bigwin,
    }

    public enum PromoType
    {
        Sale,
        Store,
        Event,
        Gift,
        ConsecutiveDays,
    }

    public enum SaleType
    {
        /// <summary>No sale. A promotion of the coin store then opens the store, not a window of its own.</summary>
        Default,
        ValueAddSale,
        DiscountSale,
    }

    public override string ToString() => $"{_id} {_coinStoreName}";

    /// <summary>One offer of a promotion.</summary>
    public class ComboInfo
    {
        public double _coinAmount;
        public double _expAmount;
        public int _keyAmount;
        public int _vipPoints;
        public string? _sku;

        /// <summary>The old value, shown struck through: a number, or a product that has the price.</summary>
        public string? _strikeThrough;
        public int _bonusPercent;

        /// <summary>The text that <see cref="_promoActions"/> is read from.</summary>
        public string? _actions;
        [JsonIgnore] public List<PromoAction>? _promoActions;
        [JsonIgnore] public FreeGifts? _gift;

        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"Coin Amount: {_coinAmount:N0}, Exp Amount: {_expAmount:N0}, Keys: {_keyAmount}, "
            + $"Vip Points: {_vipPoints}, Sku: {_sku}, Strikethrough: {_strikeThrough}, "
            + $"Bonus Percent: {_bonusPercent}%, Actions: {_actions}");
    }
}
