using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DataPersister
{
    // It goes with the record that he had then: another one may have been paid already, and the next save asks anew.
    private static void ForgetWhatServerTold()
    {
        RemoteSaves.instance?.ResetData();
        TuningDataManager.ResetCheckTime();
        TournamentDataManager.instance.OrNull()?.Forget();
        FreeGiftManager.instance.OrNull()?.Forget();
        PromoManager.instance.OrNull()?.Forget();
        IAPManager.instance.OrNull()?.Forget();
        Brain.instance.OrNull()?._piggyBankModel?.Forget();
    }
}
