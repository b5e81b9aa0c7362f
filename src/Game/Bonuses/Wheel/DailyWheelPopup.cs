/*
 * Counts a win up in front of the player and reports when it is taken. Show works back from the
 * full win to the amount before the multipliers and starts Count, which writes that amount and
 * raises it one multiplier at a time. CollectButtonOnClick may cut in at any point of the count:
 * it jumps to the end state and raises _collectOnClick. Only amounts are shown here; moving the
 * coins is left to the listener.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The daily wheel's result: the slice's coins, each multiplier on top, and the button that takes them.
/// </summary>
public sealed class DailyWheelPopup : Component
{
    public const string COIN_AMOUNT_PREFIX = Label.Icon + " ";

    private const float COUNT_TIME = 1;

    public Group _popUp = null!;
    public Button _collectButton = null!;
    public Label _coinAmountText = null!;
    public Label? _baseAmountText;
    public Label? _vipMultplier;
    public Label? _returnMultplier;

    /// <summary>How a multiplier is written.</summary>
    public string _multiplierFormat = "+{0}x";

    /// <summary>The number that is written for a multiplier that raises nothing.</summary>
    public float _noMultiplier;

    private double _targetCoins;
    private (double Vip, double Returning) _multipliers;
    private Routine? _showCor;
    private Tween? _count;

    /// <summary>Raised once, when the player takes the coins.</summary>
    public event Action? _collectOnClick;

    /// <summary>Comes in and counts up to the coins, which include both multipliers.</summary>
    public void Show(double coins, double vipMult, double returningMult)
    {
        _targetCoins = coins;
        _multipliers = (vipMult, returningMult);
        _popUp.Node.Active = true;
        _popUp.FadeTo(1, 0.3f);
        _popUp.Node.ScaleTo(0.8f, 0.5f).From().Ease(Ease.OutBack);
        // The coins hold both multipliers already, so dividing by their product finds the start:
        // 3000 at 1.5 and 2 counts from 1000. A product of 0 starts at 0 instead of dividing by
        // zero.
        var multiplier = vipMult * returningMult;
        _showCor = StartRoutine(Count(multiplier > 0 ? coins / multiplier : 0));
    }

    /// <summary>Ends the count and takes the coins.</summary>
    [Bindable]
    public void CollectButtonOnClick()
    {
        // Nothing here enables the button again, so a second click ends at this check and the
        // event is raised once.
        if (!_collectButton.Interactable)
            return;
        _collectButton.Interactable = false;
        // The running number is a tween of its own, so routine and tween both end before the final
        // text; a later step would overwrite it.
        _showCor?.Stop();
        _count?.Kill();
        SetText(_targetCoins);
        ShowMultiplier(_vipMultplier, _multipliers.Vip);
        ShowMultiplier(_returnMultplier, _multipliers.Returning);
        GlobalSounds.Play(sounds => sounds._dailyBonusCollect);
        _collectOnClick.Raise();
    }

    protected override void OnCreated()
    {
        _popUp.Alpha = 0;
        _popUp.Node.Active = false;
        // ShowMultiplier takes an active label for one already shown, so both must start inactive.
        _vipMultplier?.Node.Active = false;
        _returnMultplier?.Node.Active = false;
    }

    private IEnumerator Count(double coins)
    {
        _baseAmountText?.SetNumber(coins);
        yield return AnimateText(0, coins);
        var raises = new[] { (_vipMultplier, _multipliers.Vip), (_returnMultplier, _multipliers.Returning) };
        foreach (var (text, multiplier) in raises)
        {
            var raisesCoins = multiplier > 1;
            if (raisesCoins)
                yield return Wait.Seconds(0.3);
            ShowMultiplier(text, multiplier);
            if (!raisesCoins)
                continue;
            GlobalSounds.Play(sounds => sounds._dailyBonusWooshTotal);
            var before = coins;
            coins *= multiplier;
            yield return AnimateText(before, coins);
        }
        // Dividing and multiplying back may leave a rounding error, so the exact win is written
        // last.
        SetText(_targetCoins);
    }

    private Tween AnimateText(double startVal, double endVal)
    {
        _count = Tweens.Number(this, startVal, endVal, COUNT_TIME, SetText);
        return _count;
    }

    private void SetText(double coins) => _coinAmountText.SetNumber(coins, COIN_AMOUNT_PREFIX);

    private void ShowMultiplier(Label? text, double multiplier)
    {
        if (text == null || text.Node.Active)
            return;
        // With the default format 1.25 becomes "+1.25x", while 1 or less writes _noMultiplier,
        // "+0x" by default.
        var number = multiplier > 1 ? multiplier : _noMultiplier;
        text.Text = _multiplierFormat.Replace("{0}", FormattableString.Invariant($"{number:0.##}"));
        text.Node.Active = true;
        text.Node.ScaleTo(0.01f, 0.2f).From().Ease(Ease.OutBack);
    }
}
