using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One prize on a <see cref="BonusWheel"/>. Any of its parts may be left out.</summary>
public sealed class BonusWheelSlice : Component
{
    private const float SHADE = 0.62f;

    /// <summary>The parts that are as wide as the slice.</summary>
    public Node? _shape;

    /// <summary>Takes the slice's colour, and darkens when another slice has won.</summary>
    public Picture? _wedge;
    public Label? _amount;

    /// <summary>
    /// The jackpot's look takes the place of the prize's;
    /// a slice without one always shows its amount.
    /// </summary>
    public Node? _prize;
    public Node? _jackpot;

    /// <summary>The light that blinks when the wheel has stopped here, and stays on.</summary>
    public Picture? _win;

    private Color _color;
    private double _shown;
    private Tween? _rise;

    /// <summary>What the slice is worth, or will be when it has risen.</summary>
    public double Value { get; private set; }

    public bool IsJackpot { get; private set; }

    /// <summary>Dresses the slice; a width of 1 is that of the drawing.</summary>
    public void Init(double value, Color color, float width, bool isJackpot)
    {
        IsJackpot = isJackpot && _jackpot != null;
        _jackpot?.Active = IsJackpot;
        _prize?.Active = !IsJackpot;
        _shape?.LocalScale = new Vector3(width, 1, 1);
        _amount?.Node.LocalScale = new Vector3(Math.Min(width, 1));
        _color = color;
        _wedge?.Color = color;
        _win?.Node.Active = false;
        SetValue(value);
    }

    /// <summary>Shows another value at once.</summary>
    public void SetValue(double value)
    {
        _rise?.Kill();
        Value = value;
        Show(value);
    }

    /// <summary>Counts up to another value.</summary>
    public void RiseTo(double value, float delay, float seconds)
    {
        _rise?.Kill();
        Value = value;
        _rise = Tweens.Number(this, _shown, value, seconds, Show).Delay(delay)
            .OnDone(() => _prize?.PunchScale(new Vector3(0.06f), 0.25f));
    }

    /// <summary>Shows the slice as before any spin.</summary>
    public void ShowPlain()
    {
        _win?.Node.Active = false;
        _wedge?.ColorTo(_color, 0.2f);
    }

    /// <summary>Lights the slice up, or darkens it when another one has won.</summary>
    public void ShowResult(bool hasWon)
    {
        if (!hasWon)
        {
            _wedge?.ColorTo(_color * new Color(SHADE, SHADE, SHADE), 0.3f);
            return;
        }
        if (_win == null)
            return;
        _win.Node.Active = true;
        _win.Color = _win.Color.WithAlpha(0);
        _win.FadeTo(1, 0.15f).Loops(7, backAndForth: true);
    }

    private void Show(double value)
    {
        _shown = value;
        _amount?.SetNumber(value);
    }
}
