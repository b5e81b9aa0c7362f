using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// During free spins the bet gives way to the spins that are left.
public partial class UiManagerSlotMachine
{
    private const string LAST_WIN = "Last Win";
    private const string WINNER_PAID = "Winner Paid";
    private const string TOTAL_WIN = "Total Free Game Win";
    private const string FADE = "ui_fs";

    public Group? _betArea;
    public Group? _freeSpinArea;

    /// <summary>Further parts that come and go with the two areas.</summary>
    public Group[] _normalSpinAreas = [];
    public Group[] _freeSpinAreas = [];

    public TextBoxProxy? _freeSpinAmountText;

    /// <summary>The same number once more, for controls that show it in a second place.</summary>
    public TextBoxProxy? _freeSpinsAmountLabel;
    public TextBoxProxy? _payoutBoxLabel;
    public Node? _payoutBox;

    private bool _freeSpinAreaEnabled;

    /// <summary>Swaps the bet area and the free-spin area.</summary>
    public void SetFreeSpinUiEnabled(bool status, bool immediate)
    {
        _freeSpinAreaEnabled = status;
        Tween.Kill(FADE);
        if (immediate)
            ShowAreas(1);
        else
            Tweens.Number(this, from: 0, to: 1, seconds: 1, ShowAreas).Id(FADE);
    }

    /// <summary>Shows on the spin button how many free spins are left; null until the player has chosen.</summary>
    public void SetSpinButtonText(int? freeSpins)
    {
        var count = freeSpins?.ToString() ?? "?";
        SetSpinButtonTexts(count, freeSpins == 1 ? "Free Spin Left" : "Free Spins Left");
        _freeSpinsAmountLabel?.text = count;
        _freeSpinAmountText?.text = count;
    }

    private void ShowAreas(float share)
    {
        var free = _freeSpinAreaEnabled ? share : 1 - share;
        _freeSpinArea?.Alpha = free;
        _betArea?.Alpha = 1 - free;
        foreach (var group in _freeSpinAreas)
            group.Alpha = free;
        foreach (var group in _normalSpinAreas)
            group.Alpha = 1 - free;
        // Not earlier, or the words of a paid spin and a 0 would flash up while the free-spin area still fades.
        if (free <= 0 && !_freeSpinAreaEnabled)
        {
            ResetSpinButtonText();
            CreditBalance.instanceFreeSpin.OrNull()?.Reset();
        }
    }

    private void OnStartFreeSpins(int freeSpins)
    {
        CreditBalance.instanceFreeSpin.OrNull()?.Reset();
        // It stands where the total fades in.
        CreditBalance.instanceLastWin.OrNull()?.Reset();
        SetFreeSpinUiEnabled(true, immediate: false);
        ShowPayoutLabel(TOTAL_WIN);
        SetSpinButtonText(freeSpins);
    }

    private void OnSpinStart()
    {
        var isFree = _slotMachine._model?._IsFreeSpinningOrWonFreeSpins == true && _slotMachine._prevNumFreeSpins != 0;
        ShowPayoutLabel(isFree ? TOTAL_WIN : LAST_WIN);
        ShowSpinLook();
    }

    private void OnPayout()
    {
        if (_slotMachine._model is not { } model)
            return;
        _payoutBox?.Active = true;
        var left = model._numFreeSpins;
        if (left > 0)
            ShowPayoutLabel(TOTAL_WIN);
        else if (model._currentSpinResultSummary?._totalPayout > 0)
            ShowPayoutLabel(WINNER_PAID);
        if (left > 0 || _freeSpinAreaEnabled)
            SetSpinButtonText(left);
    }

    private void ShowPayoutLabel(string text) => _payoutBoxLabel?.text = text;
}
