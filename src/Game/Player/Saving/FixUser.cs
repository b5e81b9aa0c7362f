namespace Quillmarsh.Game;

/// <summary>Repairs that every loaded record gets.</summary>
public static class FixUser
{
    /// <summary>Free spins left on a machine do not outlive the run.</summary>
    public static void ResetFreeSpins(PersistedData record) =>
        SlotMachineModel.ResetFreeSpins(record);
}
