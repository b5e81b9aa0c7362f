namespace Quillmarsh.Engine;

/// <summary>
/// Puts all renderers from its node down on its own sheet, and adds its order to theirs; the innermost group counts.
/// </summary>
public sealed class SortGroup : Sorted;
