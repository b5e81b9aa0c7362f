using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A promotion bought once that pays a prize on each following day.</summary>
public partial class ConsecPromoInfo
{
    public string? _promoId;
    public DateTime startDate;
    public DateTime lastClaimedDate;
    public List<PromoInfo.ComboInfo> dailyPrizes = [];
}
