using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Loads the cards of the tiles that come near the view, and clears those that leave it.</summary>
public class TileLoadingTrigger : TileTrigger
{
    /// <summary>False ignores all tiles.</summary>
    public bool _active = true;

    /// <summary>Tiles wait for their turn instead of loading at once.</summary>
    public bool _addToQueue;

    /// <summary>Tiles that leave keep their cards.</summary>
    public bool _onlyLoadTiles;

    /// <summary>Tiles are drawn only while they are inside.</summary>
    public bool _setTileVisibility;

    /// <summary>Tiles are moved round from one end of the row to the other.</summary>
    public bool _triggerInfiniteScroll;

    /// <summary>Decides how far from the view's middle the trigger reaches.</summary>
    public void SetWidth(float width) => Get<HitArea>()!.Size.X = width;

    protected override void OnUpdate()
    {
        if (_active && _triggerInfiniteScroll)
            Lobby.CenterRow();
    }

    protected override void OnTileEntered(UITileNew tile)
    {
        if (!_active)
            return;
        if (_setTileVisibility)
            tile.SetVisibleStatus(true);
        if (tile._isPromo)
            return;
        if (_addToQueue)
        {
            tile._addToQueue = true;
            return;
        }
        tile.SetThemeTileArt();
        Lobby._initialTilesInLoadingTrigger++;
    }

    protected override void OnTileLeft(UITileNew tile)
    {
        if (!_active)
            return;
        if (_setTileVisibility)
            tile.SetVisibleStatus(false);
        if (!tile._isPromo && !_onlyLoadTiles)
            tile.ClearTile(hidingLobby: false, clearUnusedResources: true);
    }
}
