using System.Numerics;
using System.Runtime.InteropServices;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A stretched frame of light, plain or with a rainbow that runs from side to side; its colour tints both.
/// </summary>
public sealed class CabinetGlow : MeshView
{
    /// <summary>The columns between the corners; each has a colour of its own.</summary>
    private const int COLUMNS = 24;

    private Vector2 _half = Vector2.One;
    private bool _drawnSidesOnly;

    /// <summary>The size of the frame's corners, in the sprite and on the screen.</summary>
    public float Corner { get; set; } = 64;

    /// <summary>How far the frame reaches beyond the window.</summary>
    public float Margin { get; set; } = 48;

    /// <summary>How bright the light is, from 0 to 1.</summary>
    public float Strength { get; set; }
    public bool ShowsRainbow { get; set; }
    public Color[] Rainbow { get; set; } = [];

    /// <summary>Moves the rainbow along the frame, in rounds.</summary>
    public float RainbowStart { get; set; }

    /// <summary>How fast the rainbow runs, in rounds a second.</summary>
    public float RainbowSpeed { get; set; }

    /// <summary>Leaves top and bottom dark.</summary>
    public bool SidesOnly { get; set; }

    /// <summary>Lays the frame around a window of the given size.</summary>
    public void Surround(Vector2 window)
    {
        _half = window / 2 + new Vector2(Margin);
        var inner = _half - new Vector2(Corner);
        var corner = new Vector2(Corner) / Sprite!.Size;
        Points.Clear();
        AddColumn(-_half.X, 0);
        for (var column = 0; column <= COLUMNS; column++)
        {
            var share = (float)column / COLUMNS;
            AddColumn(float.Lerp(-inner.X, inner.X, share), float.Lerp(corner.X, 1 - corner.X, share));
        }
        AddColumn(_half.X, 1);
        Connect();
        Changed();

        // Four points from top to bottom: x on the screen, u in the sprite.
        void AddColumn(float x, float u)
        {
            AddPoint(x, _half.Y, u, 0);
            AddPoint(x, inner.Y, u, corner.Y);
            AddPoint(x, -inner.Y, u, 1 - corner.Y);
            AddPoint(x, -_half.Y, u, 1);
        }

        void AddPoint(float x, float y, float u, float v) =>
            Points.Add(new MeshPoint(new Vector3(x, y, 0), new Vector2(u, v), Color.Clear));
    }

    protected override void OnLateUpdate()
    {
        if (_drawnSidesOnly != SidesOnly)
            Connect();
        var start = RainbowStart - RainbowSpeed * Time.Now;
        var hasColors = ShowsRainbow && Rainbow.Length > 0;
        foreach (ref var point in CollectionsMarshal.AsSpan(Points))
        {
            var across = point.Position.X / (2 * _half.X);
            var color = hasColors ? EffectLight.Along(Rainbow, start + across) : Color.White;
            point.Color = color.WithAlpha(Strength);
        }
    }

    private void Connect()
    {
        _drawnSidesOnly = SidesOnly;
        Triangles.Clear();
        for (var column = 0; column < Points.Count / 4 - 1; column++)
        {
            for (var row = 0; row < 3; row++)
            {
                // Between the sides there are only a top and a bottom: the middle row is the window.
                var isSide = column is 0 or COLUMNS + 1;
                if (!isSide && (row == 1 || SidesOnly))
                    continue;
                // Two triangles between this column of four points and the next.
                foreach (var step in (ReadOnlySpan<int>)[0, 1, 4, 1, 5, 4])
                    Triangles.Add((ushort)(4 * column + row + step));
            }
        }
    }
}
