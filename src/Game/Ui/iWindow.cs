namespace Quillmarsh.Game;

/// <summary>A screen that lies over the lobby or the machine.</summary>
public partial interface iWindow;
