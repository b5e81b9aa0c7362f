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
                if (GameSettings.instance?._betTextFontSizeOverride is > 0 and var size)
                    _textBox?.MaxSize = size;
                break;
        }
    }

    protected override void OnStart()
    {
        if (_uiUpdateTime == 0)
            _uiUpdateTime = 1;
        if (_type == CreditBalanceType.TotalCredits)
            DataPersister.instance.AddOnDataLoadedCallback(LoadFromSavedData);
        else
            Reset();
    }

    protected override void OnDisabled()
    {
        StopCounting();
        _pendingCredits = 0;
        ShowActual();
    }

    protected override void OnDestroyed() => DataPersister.Existing?.RemoveOnDataLoadedCallback(LoadFromSavedData);

    private void LoadFromSavedData(PersistedData record)
    {
        Reset();
        AddCredits(record.numCoins, immediately: true);
    }
}
