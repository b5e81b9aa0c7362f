using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows "amount x count = total", and lets the count rise step by step.</summary>
public sealed class BonusArea : Component
{
    private const float STEP_TIME = 0.5f;

    public Label _bonusCredits = null!;
    public Label _bonusMultiplier = null!;
    public Label _bonusTotal = null!;

    /// <summary>Swells by <see cref="_punch"/> with each step.</summary>
    public Node _bonusIcon = null!;
    public float _punch = 1.3f;

    /// <summary>Shows the counted symbol, unless the area has it drawn in.</summary>
    public Picture? _bonusImage;
    public Particles[] _bonusImageVfx = [];

    /// <summary>Amounts read "15K".</summary>
    public bool _shortNumbers;

    private double _bonusCreditsValue;
    private int _currentBonusMultiplier;
    private int _currentDisplayedMultiplier;
    private Routine? _updateBonusCor;

    /// <summary>A bonus area is on the screen, and nothing should cover it.</summary>
    public static bool IsShown { get; private set; }

    /// <summary>Begins anew at a count of 0.</summary>
    public void SetBonusDataInitial(double bonusCredits, Sprite? icon)
    {
        _updateBonusCor?.Stop();
        _bonusCreditsValue = bonusCredits;
        _currentBonusMultiplier = 0;
        _currentDisplayedMultiplier = 0;
        _updateBonusCor = null;
        _bonusImage?.Sprite = icon;
        ShowAmount(_bonusCredits, bonusCredits);
        ShowCount();
        Emit(false);
    }

    /// <summary>Adds to the count.</summary>
    public void UpdateBonusData(int additonalMultiplier)
    {
        _currentBonusMultiplier += additonalMultiplier;
        if (_updateBonusCor == null && additonalMultiplier > 0 && Node.ActiveInTree)
            _updateBonusCor = StartRoutine(CountUp());
    }

    /// <summary>Counts one symbol, when the <see cref="FlyingSpark"/> that it sends has arrived.</summary>
    public void Collect(Template? spark, Vector3 from)
    {
        var flight = spark?.Spawn().Get<FlyingSpark>();
        flight?.Fly(from, _bonusIcon.Position);
        Tweens.After(this, flight?._flightTime ?? 0, () => UpdateBonusData(1));
    }

    protected override void OnEnabled() => IsShown = true;

    protected override void OnDisabled() => IsShown = false;

    private IEnumerator CountUp()
    {
        while (_currentDisplayedMultiplier < _currentBonusMultiplier)
        {
            _currentDisplayedMultiplier++;
            ShowCount();
            Emit(true);
            yield return _bonusIcon.PunchScale(new Vector3(_punch, _punch, 0), STEP_TIME);
            Emit(false);
        }
        _updateBonusCor = null;
    }

    private void ShowCount()
    {
        _bonusMultiplier.SetNumber(_currentDisplayedMultiplier);
        ShowAmount(_bonusTotal, _bonusCreditsValue * _currentDisplayedMultiplier);
    }

    private void ShowAmount(Label label, double coins)
    {
        if (_shortNumbers)
            label.Text = HelperMethods.ConvertToShortNumberNotation(coins);
        else
            label.SetNumber(coins);
    }

    private void Emit(bool on)
    {
        foreach (var effect in _bonusImageVfx)
        {
            effect.Emitting = on;
            if (on)
                effect.Play();
        }
    }
}
