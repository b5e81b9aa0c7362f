namespace Quillmarsh.Game;

/// <summary>The cells of one win, as the presentation shows them.</summary>
public partial class PaylineSymbolPositions;
