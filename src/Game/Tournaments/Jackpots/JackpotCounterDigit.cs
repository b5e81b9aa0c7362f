using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One drum of a counter: a strip of digits that only ever rolls on to higher ones.</summary>
public class JackpotCounterDigit : Component
{
    private const float SLACK = 0.1f;

    /// <summary>The strip; at height 0 it shows its 0.</summary>
    public Node _digitText = null!;
    public Node? _comma;
    public Node? _dollarSign;

    /// <summary>How far the strip moves in one turn of ten digits; below 0 it moves down.</summary>
    public float _yMax;

    /// <summary>Moves in tenths of a digit, as a mechanical drum does.</summary>
    public bool _snapToGrid;

    // A counter rolls all the time, so it keeps its own clock instead of making tweens.
    private (float From, float Distance, float Seconds, bool Linear) _roll;
    private float _rolled;
    private float? _signHeight;

    /// <summary>How far the strip stands from its 0.</summary>
    public float y
    {
        get;
        private set
        {
            field = value;
            var snap = _yMax / 100;
            var height = _snapToGrid ? MathF.Round(value / snap) * snap : value;
            _digitText.LocalPosition = _digitText.LocalPosition with { Y = height };
        }
    }

    /// <summary>Lets it roll the other way from now on, for a strip whose digits run the other way.</summary>
    public void ToggleScrollDirection()
    {
        _yMax = -_yMax;
        _roll.From = -_roll.From;
        _roll.Distance = -_roll.Distance;
        y = -y;
    }

    /// <summary>Rolls on to a digit, if asked by way of a full turn.</summary>
    public void ScrollToDigit(int digit, float animTime, bool forceCycle)
    {
        if (!_digitText.Active)
            ResetText();
        Scroll(GetDistanceToDigit(digit, forceCycle), animTime, linear: !forceCycle);
    }

    /// <summary>How far the strip would roll to a digit, if asked by way of a full turn.</summary>
    public float GetDistanceToDigit(int digit, bool forceCycle)
    {
        var ahead = _yMax / 10 * digit - y;
        // The strip never rolls back: a digit that has gone by comes again with the next turn.
        var isPassed = ahead * MathF.Sign(_yMax) < -SLACK;
        return forceCycle || isPassed ? ahead + _yMax : ahead;
    }

    /// <summary>Shows "$" in the place of a digit.</summary>
    public void SetDollarSign()
    {
        SetVisisble(false);
        if (_dollarSign is not { } sign)
            return;
        // Pellham's sign stands half a notch off.
        var nudge = GameSettings.instance?._isPlainPellham == true ? -_yMax / 200 : 0;
        sign.Active = true;
        _signHeight ??= sign.LocalPosition.Y;
        sign.LocalPosition = sign.LocalPosition with { Y = _signHeight.Value + nudge };
    }

    /// <summary>Shows the strip with its comma, or leaves the drum blank.</summary>
    public void SetVisisble(bool visible)
    {
        _digitText.Active = visible;
        _comma?.Active = visible;
        _dollarSign?.Active = false;
    }

    protected override void OnUpdate()
    {
        if (_rolled >= _roll.Seconds)
            return;
        _rolled = Math.Min(_rolled + Time.Delta, _roll.Seconds);
        var share = _rolled / _roll.Seconds;
        var eased = _roll.Linear ? share : MathF.Sin(share * MathF.PI / 2);
        y = (_roll.From + _roll.Distance * eased) % _yMax;
    }

    private void ResetText()
    {
        y = 0;
        SetVisisble(true);
    }

    private void Scroll(float distance, float animTime, bool linear)
    {
        _roll = (y, distance, animTime, linear);
        _rolled = 0;
        if (animTime <= 0)
            y = (y + distance) % _yMax;
    }
}
