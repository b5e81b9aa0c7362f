namespace Quillmarsh.Game;

/// <summary>An expanding symbol that has landed, and whether it fills its reel.</summary>
public readonly record struct SymbolToExpand(SymbolValue _symbolValue, bool _willExpand);
