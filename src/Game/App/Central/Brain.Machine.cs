using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The machine's side of the central object.
public partial class Brain
{
    public SlotMachineModel? _slotMachineModel;

    /// <summary>Finds the wins of a board.</summary>
    public SlotMachineSpinResolverModel? _slotMachineSpinResolverModel;

    /// <summary>Raised when the machine's model has been made.</summary>
    public event Action<SlotMachineModel>? OnCreatedSlotMachineModel;

    public void CreatedSlotMachineModel(SlotMachineModel model) => OnCreatedSlotMachineModel.Raise(model);
}
