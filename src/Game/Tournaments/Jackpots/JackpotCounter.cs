using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A jackpot's amount on rolling drums, with a "$" before the highest digit.</summary>
public class JackpotCounter : Component
{
    /// <summary>The drums, that of the least significant digit first.</summary>
    public JackpotCounterDigit[] _digits = [];

    /// <summary>Says what it takes to win.</summary>
    public TextBoxProxy? _description;

    /// <summary>Stands in for the drums when the amount has more digits than they.</summary>
    public Label? _overflow;

    public double _currentAmount { get; private set; }

    /// <summary>Rolls to an amount within some seconds.</summary>
    public void SetAmount(double amount, float animTime) => Roll(amount, step: 0, animTime);

    /// <summary>Rolls on by an amount; a drum that it moves by ten digits or more makes a full turn.</summary>
    public void AddToCounter(double amount, float animTime) => Roll(_currentAmount + amount, (long)amount, animTime);

    /// <summary>Shows a caption, if it has a place for one.</summary>
    public void SetText(string text) => _description?.text = text;

    // A drum by itself rolls down; a jackpot climbs.
    protected override void OnCreated()
    {
        foreach (var digit in _digits)
            digit.ToggleScrollDirection();
    }

    private void Roll(double amount, long step, float animTime)
    {
        _currentAmount = amount;
        var overflows = _overflow != null && amount >= Math.Pow(10, _digits.Length);
        _overflow?.Node.Active = overflows;
        if (overflows)
            _overflow!.SetNumber(Math.Floor(amount));
        var rest = (long)amount;
        // Beside the label all drums are blank, without a sign.
        var hasSign = overflows;
        for (var i = 0; i < _digits.Length; i++)
        {
            if (!overflows && (i == 0 || rest > 0))
                _digits[i].ScrollToDigit((int)(rest % 10), animTime, forceCycle: step > 9);
            else if (hasSign)
                _digits[i].SetVisisble(false);
            else
            {
                _digits[i].SetDollarSign();
                hasSign = true;
            }
            rest /= 10;
            step /= 10;
        }
    }
}
