using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Draws the jackpot's counter to its node, on a machine whose reels reach down to the usual place.</summary>
public sealed class JackpotCounterPlace : Component
{
    public float _scale = 1;

    /// <summary>For a place without room at its right: the caption stands under the counter, in its full size.</summary>
    public bool _captionBelow;

    protected override void OnCreated() => JackpotCounterManager.instance.OrNull()?.OnSet += PlaceCaption;

    protected override void OnDestroyed() => JackpotCounterManager.instance?.OnSet -= PlaceCaption;

    protected override void OnStart()
    {
        // The cabinet has a display of its own for it.
        if (GameSettings.instance._isBrisbow || SlotMachine.instance.OrNull()?._uiManagerSlotMachine.OrNull()?._jackpotPos is not { } place)
            return;
        place.Position = Node.Position with { Z = place.Position.Z };
        place.LocalScale = new Vector3(_scale);
    }

    private void PlaceCaption(JackpotCounter counter)
    {
        if (!_captionBelow || counter._description.OrNull()?.Node is not { } caption || caption.Parent != counter.Node)
            return;
        caption.LocalScale = new Vector3(1 / _scale);
        caption.LocalPosition = new Vector3(0, -(counter.Node.Box!.Height + caption.Box!.Height / _scale) / 2, 0);
        caption.Get<Label>()?.Align = TextAlign.Center;
    }
}
