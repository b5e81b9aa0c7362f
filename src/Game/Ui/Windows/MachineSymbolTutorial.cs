namespace Quillmarsh.Game;

/// <summary>Lifts the important symbols off the reels of a machine and tells what they do.</summary>
public class MachineSymbolTutorial : FullScreenWindow
{
}
