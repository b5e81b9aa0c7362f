using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts up the reward of a winner-bonus round, or any given amount, and pays it as it closes.</summary>
public sealed class WinnerBonusRewardScreen : FullScreenWindow
{
    private const float SPEW_TIME = 1;

    public RewardCounter? _coinAmountText;
    public TextBoxProxy? _oldLevelText;
    public TextBoxProxy? _newLevelText;

    /// <summary>Where the coins set out.</summary>
    public Node? _collectButtonTransform;

    /// <summary>False pays what <see cref="Fill"/> names.</summary>
    public bool _useWinnerBonusData = true;

    /// <summary>Raised before the count begins: the last moment for <see cref="Fill"/>.</summary>
    public event Action<WinnerBonusRewardScreen>? OnShow;

    /// <summary>Raised when the amount is in the record.</summary>
    public event Action<WinnerBonusRewardScreen>? OnHide;

    public double _totalCredits { get; private set; }

    /// <summary>Names the amount of a window that is not the winner bonus's.</summary>
    public void Fill(double amount) => _totalCredits = amount;

    public override void Hide(bool overrideAdvance, bool runPendingActions)
    {
        if (this.Exists() && CanHide(overrideAdvance))
            Pay();
        base.Hide(overrideAdvance, runPendingActions);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (_useWinnerBonusData)
        {
            _oldLevelText?.text = WinnerBonusModel.WinnerBonusStartLevel.ToString();
            _newLevelText?.text = WinnerBonusModel.WinnerBonusCurrentLevel.ToString();
            _totalCredits = WinnerBonusModel.CalculateReward();
        }
        DoneLoading();
    }

    protected override void BeforeShow()
    {
        base.BeforeShow();
        OnShow.Raise(this);
        _coinAmountText?.CountTo(_totalCredits);
    }

    private void Pay()
    {
        _coinAmountText?.Finish();
        if (_useWinnerBonusData)
            _totalCredits = WinnerBonusModel.GiveRewardAndReset();
        else
            Brain.instance._credits!.AddCredits(_totalCredits, addToView: false,
                CreditBalanceModel.Giver.SlotMachineWin);
        SpewManager.instance!.SpewCoinsLoop(SPEW_TIME, _collectButtonTransform, Vector3.Zero,
            CreditBalance.instanceTotalCredits, Vector3.Zero, _totalCredits);
        OnHide.Raise(this);
    }
}
