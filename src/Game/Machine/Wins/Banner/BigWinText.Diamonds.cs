using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// In a tournament that counts diamonds a big win brings some on top, and free spins and bonus games pay nothing else.
public partial class BigWinText
{
    private const float SHARE_OF_SYMBOLS = 0.3f;

    /// <summary>The number on the banner is one of diamonds, not of coins.</summary>
    private bool _countsDiamonds;

    private double _bonusDiamonds;

    private void BeginDiamonds(CustomBigWin.Message message)
    {
        _countsDiamonds = false;
        _bonusDiamonds = 0;
        var summary = message._summary;
        if (summary?._paysDiamonds != true)
            return;
        var isTotal = message._source != CustomBigWin.Message.Source.Win || message._freeSpinsSummary;
        _countsDiamonds = isTotal || Model?._IsFreeSpinningOrWonFreeSpins == true;
        if (isTotal)
            return;
        _bonusDiamonds = summary._bigWinPoints;
        ShowBonusDiamonds();
        SpewDiamonds(_bonusDiamonds);
    }

    private void ShowBonusDiamonds()
    {
        if (_bonusDiamonds > 0)
            _customBigWin.Placed?.ShowBonusGems($"{Label.Icon}{_bonusDiamonds:N0} Bonus Diamonds");
    }

    // After the last free spin the machine itself adds its win.
    private void SpewCountedDiamonds(Count count)
    {
        var isBigWinInFreeSpins = _countsDiamonds && _bonusDiamonds > 0;
        if (isBigWinInFreeSpins && SlotMachine.instance?._doneFreeSpinning == false)
            SpewDiamonds(count.Amount);
    }

    // Diamonds start from the banner, not from its label, which gives way to the next while they fly.
    private void SpewDiamonds(double points)
    {
        var gathered = _countsDiamonds ? CreditBalance.instanceFreeSpin.OrNull() : null;
        SpewManager.instance.OrNull()?.SpewTournamentPoints(points, SHARE_OF_SYMBOLS, _customBigWin._t,
            gathered?._coinTarget, onHitCb: null, gathered, preText: Label.Icon);
    }
}
