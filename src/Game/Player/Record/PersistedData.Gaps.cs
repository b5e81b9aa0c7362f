namespace Quillmarsh.Game;

public partial class PersistedData
{
    private const int RECEIPTS_KEPT = 100;

    /// <summary>Makes the collections that an old or foreign file left out.</summary>
    public void FillGaps()
    {
        guid ??= "";
        completedObjectives ??= [];
        highestWinForTheme ??= [];
        // machines were once written in capitals, so letter case never counts
        unlockedMachines = new(unlockedMachines ?? [], StringComparer.OrdinalIgnoreCase);
        genericKeyValueCollection ??= [];
        persistentJackpot ??= [];
        purchasedSkus ??= [];
        iapReceipts ??= new(RECEIPTS_KEPT);
        owedSkus ??= [];
        claimedGifts ??= [];
        lastDynamicTuningActivationTime ??= [];
        dynamicTuningActivations ??= [];
    }
}
