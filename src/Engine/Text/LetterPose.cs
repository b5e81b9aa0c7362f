using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Where a letter stands and how an effect moves and turns it around its middle.</summary>
/// <param name="letter">The letter as it was set.</param>
/// <param name="shift">How far its shadow or outline lies from it, as a share of its size.</param>
internal struct LetterPose(in Letter letter, Vector2 shift)
{
    /// <summary>Half of a capital's height, as a share of the letter's size.</summary>
    public const float MiddleHeight = 0.35f;

    private readonly Vector2 _start = letter.At + shift * letter.Size;
    private readonly float _size = letter.Size;
    private readonly Vector2 _middle = new(letter.Advance / 2, letter.Size * MiddleHeight);
    private Vector2 _offset;
    private Vector2 _turn = Vector2.UnitX;

    public void Apply(GlyphEffect effect, int index, ref Color color)
    {
        var scale = 1f;
        var angle = 0f;
        effect(index, ref _offset, ref scale, ref angle, ref color);
        var (sin, cos) = MathF.SinCos(angle * (MathF.PI / 180));
        _turn = new Vector2(cos, sin) * scale;
    }

    /// <summary>The place in the label's space of a point given in shares of the letter's size.</summary>
    public readonly Vector2 Place(Vector2 point)
    {
        point *= _size;
        if (_turn != Vector2.UnitX)
        {
            point -= _middle;
            point = _middle + new Vector2(point.X * _turn.X - point.Y * _turn.Y, point.X * _turn.Y + point.Y * _turn.X);
        }
        return _start + _offset + point;
    }
}
