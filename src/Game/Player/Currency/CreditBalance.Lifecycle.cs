/*
 * Ties a view to its place in the game. On creation it becomes the static instance for its type,
 * and the total also becomes the view of the Brain's credits. The total then takes its number from
 * the saved record once that is loaded, while the other types start at zero.
 */
namespace Quillmarsh.Game;

public partial class CreditBalance
{
    protected override void OnCreated()
    {
        switch (_type)
        {
            case CreditBalanceType.TotalCredits:
                instanceTotalCredits = this;
                Brain.instance?._credits?._view = this;
                break;
            case CreditBalanceType.LastWin:
                instanceLastWin = this;
                break;
            case CreditBalanceType.FreeSpin:
                instanceFreeSpin = this;
                break;
            case CreditBalanceType.BetAmount:
                instanceBetAmount = this;
                var size = GameSettings.instance?._betTextFontSizeOverride ?? 0;
                if (size > 0)
                    _textBox?.MaxSize = size;
                break;
        }
    }

    protected override void OnStart()
    {
        if (_type == CreditBalanceType.TotalCredits)
            DataPersister.instance.AddOnDataLoadedCallback(LoadFromSavedData);
        else
            Reset();
    }

    /// <summary>
    /// A count cut short by hiding jumps to its final number.
    /// </summary>
    protected override void OnDisabled() => StopCreditsAnimation();

    protected override void OnDestroyed() => DataPersister.Existing?.RemoveOnDataLoadedCallback(LoadFromSavedData);

    private void LoadFromSavedData(PersistedData record)
    {
        // AddCredits only adds, so without the reset a view at 500 would stay too high when a
        // record of 200 is loaded.
        Reset();
        AddCredits(record.numCoins, immediately: true);
    }
}
