/*
 * Blends a start and an end value by the share of the way and writes the result in the lanes that
 * the glide still holds. Capture reads the start once, unless TurnRound has already fixed both
 * ends. GiveWay hands lanes to a newer tween, and a glide left without lanes kills itself.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Moves one of the usual values of a node, renderer or group.</summary>
internal sealed class Glide(Entity target, GlideValue value, Vector4 to, float seconds, Lanes lanes = Lanes.All)
    : Tween(target, seconds)
{
    private readonly Entity _on = target;
    private Vector4 _from;
    private Vector4 _to = to;
    private readonly Lanes _wanted = lanes;
    private Lanes _lanes = lanes;
    private bool _relative;
    private bool _captured;
    private bool _turnedRound;

    internal GlideValue Value => value;

    private protected override void Capture()
    {
        // A restart comes here again. Without this, a relative glide from 10 by 5 would end at 15
        // the first time and at 25 the second.
        if (_captured)
            return;
        _captured = true;
        _from = value.Read(_on);
        if (_relative)
            _to += _from;
    }

    private protected override void Show(float share)
    {
        var now = _from + (_to - _from) * share;
        value.Write(_on, _lanes == Lanes.All ? now : _lanes.Choose(now, value.Read(_on)));
    }

    private protected override void GiveWay(Tween newer)
    {
        // All (15) against a newer W (8) leaves 7, so X, Y and Z glide on.
        if (newer is Glide glide && value.IsSameAs(glide.Value))
            _lanes &= ~glide._lanes;
        else if (newer is PathGlide && value.IsPlace())
            _lanes = 0;
        if (_lanes == 0)
            Kill();
    }

    internal override void Rewind()
    {
        base.Rewind();
        // Comes after the base has shown the start, so that lanes given up are not set back.
        _lanes = _wanted;
    }

    private protected override void TurnRound()
    {
        if (_turnedRound)
            return;
        _turnedRound = true;
        _captured = true;
        var present = value.Read(_on);
        _from = _relative ? present + _to : _to;
        _to = present;
        Show(0);
    }

    private protected override void MakeRelative()
    {
        if (_relative)
            return;
        // Before TurnRound the flag is enough, as Capture or TurnRound does the sum later.
        _relative = true;
        if (!_turnedRound)
            return;
        // The given value is the one that it comes from now.
        _from += _to;
        Show(0);
    }
}
