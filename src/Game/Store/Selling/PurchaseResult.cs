using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>What a delivered purchase has brought.</summary>
public record PurchaseResult(double _coinsAmount, AddPointsResult _vipPoints, IAPPackageData _package);
