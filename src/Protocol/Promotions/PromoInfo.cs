using System.Globalization;
using System.Text.Json.Serialization;

namespace Quillmarsh.Protocol;

/// <summary>One promotion as the server sends it, with the state that the game keeps on it.</summary>
public class PromoInfo
{
    public double _coinAmount;
    public double _expAmount;
    public int _keyAmount;
    public int _vipPoints;
    public string? _sku;
    public string? _coinStoreName;
    public string? _id;
    public string? _segmentName;
    public string? _url;
    public double _triggerTime;
    public double _retriggerTime;
    public string? _type;
    public string? _trigger;
    [JsonIgnore] public TriggerType _triggerType;
    [JsonIgnore] public PromoType _promoType;
    public int _showTime;
    public int _priority;
    [JsonIgnore] public int _priority2;
    public string? _vipLevel;
    public DateTime _startDateUTC;
    public DateTime _endDateUTC;
    public List<IAPPackageData>? _iapPackageData;
    public double _promoTime;
    public List<ComboInfo>? _comboInfo;
    public SaleType _saleType;
    public double _salePercent;
    [JsonIgnore] public bool _forceSkip;
    [JsonIgnore] public int _downloadStatus;

    public enum TriggerType
    {
        Auto,
        Welcome,
        ConsecutiveDays,
        OocNoTourney,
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
        public string? _strikeThrough;
        public int _bonusPercent;
        public string? _actions;
        [JsonIgnore] public List<PromoAction>? _promoActions;
        [JsonIgnore] public FreeGifts? _gift;

        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"Coin Amount: {_coinAmount:N0}, Exp Amount: {_expAmount:N0}, Keys: {_keyAmount}, "
            + $"Vip Points: {_vipPoints}, Sku: {_sku}, Strikethrough: {_strikeThrough}, "
            + $"Bonus Percent: {_bonusPercent}%, Actions: {_actions}");
    }
}
