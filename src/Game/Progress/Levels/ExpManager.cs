using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The level bar.</summary>
public partial class ExpManager : Component
{
    private const float COUNT_SECONDS = 0.5f;

    public static ExpManager? instance;

    /// <summary>The bar has started.</summary>
    public static bool _init;

    /// <summary>A level-up is under way.</summary>
    public static bool _levelingUp;

    public ProgressBarControlBase _progressBar = null!;
    public Label _levelText = null!;
    public Label _expText = null!;

    /// <summary>The star that holds the level; experience flies into it.</summary>
    public Node _starT = null!;

    private readonly ExpManagerModel _model = new();
    private int _levelView;
    private string _outOf = "";
    private double _counted;
    private Tween? _count;
    private Tween? _beat;
    private bool _isResetDue;

    /// <summary>The experience that the bar shows or is counting up to.</summary>
    public double _expAmountView { get; private set; }

    /// <summary>The experience that fills the bar.</summary>
    public double _nextExpAmountView { get; private set; } = 1;

    /// <summary>The player's way to the next level, from 0 to 1.</summary>
    public double _levelUpPercent => _model._levelUpPercent;

    /// <summary>Shows more experience than before; the record has it already.</summary>
    public void AddExperienceToView(double toAdd)
    {
        // Stars that land after a redraw bring what is on the bar already.
        // Until a new level has been celebrated, the bar is that of the old one.
        var most = _levelingUp ? _nextExpAmountView : _model._expAmount;
        var amount = Math.Min(_expAmountView + toAdd, most);
        if (amount > _expAmountView)
            Show(amount, immediately: false);
    }

    /// <summary>Shows the player's true level and experience; during a level-up, at its end.</summary>
    public void ResetBar(bool immediately)
    {
        _isResetDue = _levelingUp;
        if (_levelingUp)
            return;
        if (_levelView != _model._expLevel && !immediately)
        {
            Show(amount: 0, immediately: true);
            Beat(0.45f, 0.6f);
        }
        _levelView = _model._expLevel;
        _nextExpAmountView = _model._nextExpAmount;
        _outOf = double.IsFinite(_nextExpAmountView) ? $" / {_nextExpAmountView:N0}" : "";
        _levelText.SetNumber(_levelView);
        Show(_model._expAmount, immediately);
    }

    /// <summary>Raises the level and celebrates it, and after it every further one that is due.</summary>
    public void ActivateJackpot()
    {
        if (_levelingUp || !SpewManager.instance.Exists())
            return;
        _levelingUp = true;
        Brain.instance._levelUpModel!.LevelUp();
        SpewManager.instance.AddOnCloseCallback(LevelUpClosed);
        SpewManager.instance.ActivateJackpotMode();
    }

    /// <summary>Call it after moving the bar to another parent.</summary>
    public void OnReParent() => _progressBar.OnReParent();

    protected override void OnCreated()
    {
        instance = this;
        Brain.instance._xp = _model;
        _model.Init();
    }

    protected override void OnStart()
    {
        _init = true;
        _model._onReloaded += () => ResetBar(immediately: true);
        ResetBar(immediately: true);
    }

    private void LevelUpClosed()
    {
        _levelingUp = false;
        if (_isResetDue)
            ResetBar(immediately: false);
        _model.CheckForLevelUp();
    }

    private void Show(double amount, bool immediately)
    {
        _expAmountView = amount;
        _progressBar.SetValue(_model.IsAtLevelCap ? 1 : (float)(amount / _nextExpAmountView), immediately);
        _count?.Kill();
        if (immediately)
            Write(amount);
        else
            _count = Tweens.Number(this, _counted, amount, COUNT_SECONDS, Write).Ease(Ease.OutCubic);
    }

    private void Write(double amount)
    {
        _counted = Math.Floor(Math.Min(amount, _nextExpAmountView));
        if (_model.IsAtLevelCap)
            _expText.Text = "MAX LEVEL";
        else
            _expText.SetNumber(_counted, "", _outOf);
    }

    private void Beat(float strength, float seconds)
    {
        _beat?.Complete();
        _beat = _starT.PunchScale(new Vector3(strength, strength, 0), seconds);
    }
}
