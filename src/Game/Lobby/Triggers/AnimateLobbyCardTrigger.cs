namespace Quillmarsh.Game;

/// <summary>Lets only the cards inside its area move.</summary>
public class AnimateLobbyCardTrigger : TileTrigger
{
    protected override void OnTileEntered(UITileNew tile) => tile.ToggleAnimationAllowed(true);

    protected override void OnTileLeft(UITileNew tile) => tile.ToggleAnimationAllowed(false);
}
