namespace Quillmarsh.Game;

/// <summary>One prize, with what is needed to show it.</summary>
public partial class TreasurePrize;
