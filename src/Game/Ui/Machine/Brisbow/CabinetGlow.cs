using System.Numerics;
using System.Runtime.InteropServices;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A stretched frame of light in one colour, or with a rainbow that runs through it from side to side.</summary>
public sealed class CabinetGlow : MeshView
{
    /// <summary>Between the corners; each has a colour of its own.</summary>
    private const int COLUMNS = 24;

    private Vector2 _half = Vector2.One;
    private bool _drawnSidesOnly;

    /// <summary>The sprite's corner, and how far it reaches beyond the window.</summary>
    public float Corner { get; set; } = 64;
    public float Margin { get; set; } = 48;

    /// <summary>From 0, dark, to 1.</summary>
    public float Strength { get; set; }
    public bool ShowsRainbow { get; set; }
    public Color[] Rainbow { get; set; } = [];

    /// <summary>In rounds of the rainbow, and rounds a second.</summary>
    public float RainbowStart { get; set; }
    public float RainbowSpeed { get; set; }

    /// <summary>Leaves top and bottom dark.</summary>
    public bool SidesOnly { get; set; }

    /// <summary>Lays it around a window of that size.</summary>
    public void Surround(Vector2 window)
    {
        _half = window / 2 + new Vector2(Margin);
        var inner = _half - new Vector2(Corner);
        var corner = new Vector2(Corner) / Sprite!.Size;
        Points.Clear();
        for (var column = -1; column <= COLUMNS + 1; column++)
        {
            var (x, u) = column < 0 ? (-_half.X, 0f) : column > COLUMNS ? (_half.X, 1f)
                : (float.Lerp(-inner.X, inner.X, (float)column / COLUMNS), float.Lerp(corner.X, 1 - corner.X, (float)column / COLUMNS));
            foreach (var (y, v) in (ReadOnlySpan<(float, float)>)[(_half.Y, 0), (inner.Y, corner.Y),
                (-inner.Y, 1 - corner.Y), (-_half.Y, 1)])
                Points.Add(new MeshPoint(new Vector3(x, y, 0), new Vector2(u, v), Color.Clear));
        }
        Connect();
        Changed();
    }

    protected override void OnLateUpdate()
    {
        if (_drawnSidesOnly != SidesOnly)
            Connect();
        var start = RainbowStart - RainbowSpeed * Time.Now;
        foreach (ref var point in CollectionsMarshal.AsSpan(Points))
            point.Color = (ShowsRainbow && Rainbow.Length > 0 ? EffectLight.Along(Rainbow, start + point.Position.X / (2 * _half.X)) : Color.White).WithAlpha(Strength);
    }

    private void Connect()
    {
        _drawnSidesOnly = SidesOnly;
        Triangles.Clear();
        for (var column = 0; column < Points.Count / 4 - 1; column++)
            for (var row = 0; row < 3; row++)
                if (column is 0 or COLUMNS + 1 || row != 1 && !SidesOnly)
                    foreach (var step in (ReadOnlySpan<int>)[0, 1, 4, 1, 5, 4])
                        Triangles.Add((ushort)(4 * column + row + step));
    }
}
