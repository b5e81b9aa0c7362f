namespace Quillmarsh.Engine;

/// <summary>Puts all renderers below its node on one sheet, moved by an order; the innermost one counts.</summary>
public sealed class SortGroup : Sorted;
