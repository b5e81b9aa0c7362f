using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ScrollingNumber
{
    private const float COMMA_GAP = 0.25f;

    /// <summary>From a digit to the comma on its right, in digit widths: the gap and not quite half a digit.</summary>
    private const float COMMA_PLACE = COMMA_GAP + 1 / 2.2f;

    /// <summary>The pattern of all digits; it stands, hidden, where the ones are to be.</summary>
    public Label? _digit;
    public float _digitHeight = 56;
    public float _digitWidth = 40;

    /// <summary>How many places the number has, from 3 to 12.</summary>
    public int _maxLength = 8;

    /// <summary>The least digits a second by which a wheel follows a carry.</summary>
    public float _slowSpeed = 2;

    private Wheel[] _wheels = [];

    /// <summary>One place of the number. Its height and way to go are counted in digits.</summary>
    private sealed class Wheel(Node place, Node strip, Vector3 origin, float digitHeight)
    {
        public int Digit;
        public double DistanceToMove;
        private double _height;

        public void Set(int digit, bool shown)
        {
            Digit = digit;
            DistanceToMove = 0;
            _height = 0;
            Turn(digit);
            place.Active = shown;
        }

        /// <summary>Turns on by some digits; answers how often the wheel has gone on from 9 to 0.</summary>
        public long Turn(double digits)
        {
            var rounds = Math.Max(0, Math.Ceiling((_height + digits - 9) / 10));
            _height += digits - 10 * rounds;
            strip.LocalPosition = origin + new Vector3(0, (float)_height * digitHeight, 0);
            place.Active = true;
            return (long)rounds;
        }
    }

    /// <summary>Shows a number at once.</summary>
    public void SetNumber(double number)
    {
        _queuedNumberTime = Time.Now + UPDATE_TIME;
        var rest = (long)number;
        for (var place = 0; place < _wheels.Length; place++)
        {
            _wheels[place].Set((int)(rest % 10), shown: rest > 0 || place == 0);
            rest /= 10;
        }
    }

    /// <summary>The number that the wheels are turning to, as far as carries go.</summary>
    public double GetCurrentNumber()
    {
        double number = 0;
        for (var place = _wheels.Length - 1; place >= 0; place--)
            number = number * 10 + _wheels[place].Digit;
        return number;
    }

    protected override void OnCreated()
    {
        _wheels = [.. Enumerable.Range(0, _maxLength).Select(MakeWheel)];
        SetNumber(0);
    }

    private Wheel MakeWheel(int index)
    {
        var place = new Node("place", Node) { Layer = Node.Layer };
        var strip = new Node("Digit " + index, place) { Layer = Node.Layer };
        var commas = index / 3;
        var origin = _digit!.Node.LocalPosition - new Vector3((index + commas * COMMA_GAP) * _digitWidth, 0, 0);
        // The 9 stands on both sides of the strip, so that nobody sees it jump back to its beginning.
        for (var digit = -1; digit <= 9; digit++)
            Write(((digit + 10) % 10).ToString(), strip, new Vector3(0, -digit * _digitHeight, 0));
        // In the gap to the next lower place, just before that digit.
        if (index > 0 && index % 3 == 0)
            Write(",", place, origin + new Vector3(COMMA_PLACE * _digitWidth, 0, 0));
        return new Wheel(place, strip, origin, _digitHeight);
    }

    private void Write(string text, Node parent, Vector3 position)
    {
        var copy = _digit!.Node.Clone(parent, keepWorldPlace: false);
        copy.LocalPosition = position;
        copy.Active = true;
        copy.Get<Label>()!.Text = text;
    }

    private void Roll(float seconds)
    {
        var carries = _wheels[0].Turn(_digitsPerSecond * seconds);
        for (var place = 1; place < _wheels.Length; place++)
        {
            var wheel = _wheels[place];
            wheel.DistanceToMove += carries;
            var sum = wheel.Digit + carries;
            wheel.Digit = (int)(sum % 10);
            carries = sum / 10;
            var speed = Math.Max(_digitsPerSecond / Math.Pow(10, place), _slowSpeed);
            var step = Math.Min(wheel.DistanceToMove, seconds * speed);
            if (step <= 0)
                continue;
            wheel.DistanceToMove -= step;
            wheel.Turn(step);
        }
    }
}
