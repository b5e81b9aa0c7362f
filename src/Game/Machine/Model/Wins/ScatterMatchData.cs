namespace Quillmarsh.Game;

/// <summary>How many cells of each scatter symbol make a win.</summary>
public sealed class ScatterMatchData() : SymbolRules<ScatterMatchInfo>("Scatter match already added: ");
