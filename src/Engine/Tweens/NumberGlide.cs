/*
 * Blends two numbers as doubles and hands each step to the setters given, narrowing only for the
 * float one.
 */
namespace Quillmarsh.Engine;

/// <summary>Hands a gliding number to the caller's setter.</summary>
internal sealed class NumberGlide(
    Entity? owner, double from, double to, float seconds, Action<double>? setDouble, Action<float>? setFloat)
    : Tween(owner, seconds)
{
    private double _from = from;
    private double _to = to;

    private protected override void Show(float share)
    {
        // The end is handed over as it is, since the sum could miss it by a rounding error.
        var now = share == 1 ? _to : _from + (_to - _from) * share;
        setDouble?.Invoke(now);
        setFloat?.Invoke((float)now);
    }

    private protected override void TurnRound() => (_from, _to) = (_to, _from);

    private protected override void MakeRelative() => _to += _from;
}
