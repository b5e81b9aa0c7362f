using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>An area of the lobby's view that hears of the tiles passing over it.</summary>
public abstract class TileTrigger : Component
{
    protected static UILobby Lobby => UILobby.instance!;

    protected abstract void OnTileEntered(UITileNew tile);

    protected virtual void OnTileLeft(UITileNew tile)
    {
    }

    protected override void OnCreated()
    {
        var trigger = Node.Require<AreaTrigger>();
        trigger.Tag = "tile";
        trigger.Entered += area => OnTileEntered(area.Get<UITileNew>()!);
        trigger.Left += area => OnTileLeft(area.Get<UITileNew>()!);
    }
}
