using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What stands on all machines of one layout; one of the objects holds the controls.</summary>
public sealed class SlotMachineExtras : Component
{
    public Template[] _objects = [];
}
