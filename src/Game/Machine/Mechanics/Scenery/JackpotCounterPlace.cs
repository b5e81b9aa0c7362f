using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Moves the jackpot's counter to its node, on a machine whose reels reach down to the usual place.</summary>
public sealed class JackpotCounterPlace : Component
{
    public float _scale = 1;

    protected override void OnStart()
    {
        // The cabinet has a display of its own for it.
        if (GameSettings.instance._isBrisbow)
            return;
        if (SlotMachine.instance.OrNull()?._uiManagerSlotMachine.OrNull()?._jackpotPos is not { } place)
            return;
        place.Position = Node.Position with { Z = place.Position.Z };
        place.LocalScale = new Vector3(_scale);
    }
}
