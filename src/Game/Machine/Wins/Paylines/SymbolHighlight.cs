using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The light behind a winning cell.</summary>
public partial class SymbolHighlight : Component;
