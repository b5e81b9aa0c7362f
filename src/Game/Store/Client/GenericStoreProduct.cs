namespace Quillmarsh.Game;

/// <summary>A paid product whose goods are due; the order is empty when the debt is from an earlier attempt.</summary>
public record GenericStoreProduct(string productId, string orderId);
