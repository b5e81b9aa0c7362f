namespace Quillmarsh.Protocol;

/// <summary>
/// An answer whose members stand for themselves: one that cannot be read is left out, and the rest is used.
/// </summary>
public interface IReadInParts;
