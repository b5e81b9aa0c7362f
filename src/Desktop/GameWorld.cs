using Quillmarsh.Engine;

namespace Quillmarsh.Desktop;

/// <summary>Makes the engine ready for the game's content.</summary>
internal static class GameWorld
{
    public static void Begin()
    {
        World.Begin(typeof(Game.Layers).Assembly);
        ComponentTypes.Register(typeof(Game.Layers).Assembly);
        Game.Layers.Define();
        SortingLayers.Define("FSW", "Popup", "Fade");
        GameContent.Mount();
    }
}
