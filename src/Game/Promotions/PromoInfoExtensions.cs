using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public static partial class PromoInfoExtensions
{
    /// <summary>The promotion changes what the coin store sells.</summary>
    public static bool IsCoinStorePromo(this PromoInfo promo) => promo._iapPackageData is { Count: > 0 };
}
