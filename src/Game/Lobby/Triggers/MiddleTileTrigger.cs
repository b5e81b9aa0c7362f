namespace Quillmarsh.Game;

/// <summary>Tells the lobby which tile stands in the middle of the view.</summary>
public class MiddleTileTrigger : TileTrigger
{
    protected override void OnTileEntered(UITileNew tile) => Lobby._currentCenteredTheme = tile;
}
