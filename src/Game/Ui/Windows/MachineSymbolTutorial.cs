namespace Quillmarsh.Game;

/// <summary>The window that explains a machine's important symbols, in an edition that has one. The frame only makes it; it reads the theme itself.</summary>
public abstract class MachineSymbolTutorial : FullScreenWindow;
