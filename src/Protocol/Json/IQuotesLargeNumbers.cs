namespace Quillmarsh.Protocol;

/// <summary>
/// A record for readers that take every number as a double: whole numbers too large for that are written as text.
/// </summary>
public interface IQuotesLargeNumbers;
