/*
 * Names the game's layers and finds their numbers by asking the engine for the name at each read.
 * Define has to run first, or the engine does not know these names from here.
 */
namespace Quillmarsh.Game;

/// <summary>The layers that the cameras draw. A "mask" is a layer's number, -1 if the engine has none.</summary>
public static class Layers
{
    /// <summary>
    /// Define and the number properties share these constants, so a new layer must be added to
    /// Define as well.
    /// </summary>
    public const string symbols = "Symbols";
    public const string ui = "GameUI";
    public const string reels = "Reels";
    public const string reelsUnderlay = "ReelsUnderlay";
    public const string reelsOverlay = "ReelsOverlay";
    public const string reels3DOverlay = "3dReelsOverlay";
    public const string reels3D = "3dReels";
    public const string offScreenSymbols = "OffScreenSymbols";
    public const string scene3D = "3DScene";
    public const string runnerBelow = "RunnerBelow";
    public const string runnerAbove = "RunnerAbove";

    /// <summary>
    /// An index, not a set of bits: layer 5 gives 5, not 32. Check for -1 before shifting, because
    /// 1 &lt;&lt; -1 sets bit 31 in C#.
    /// </summary>
    public static int symbolsLayerMask => Engine.Layers.Index(symbols);
    public static int uiLayerMask => Engine.Layers.Index(ui);
    public static int reelsLayerMask => Engine.Layers.Index(reels);
    public static int reelsOverlayLayerMask => Engine.Layers.Index(reelsOverlay);
    public static int offScreenSymbolsLayerMask => Engine.Layers.Index(offScreenSymbols);
    public static int scene3DMask => Engine.Layers.Index(scene3D);

    /// <summary>Makes the layers known to the engine.</summary>
    public static void Define() =>
        Engine.Layers.Define(symbols, ui, reels, reelsUnderlay, reelsOverlay, reels3DOverlay, reels3D,
            offScreenSymbols, scene3D, runnerBelow, runnerAbove);
}
