using System.Numerics;

namespace Quillmarsh.Engine;

public enum Shader
{
    Plain,

    /// <summary>Turns the hue by X of <see cref="Material.Values"/> (0..1 is once round).</summary>
    HueShift,

    /// <summary>Colours by brightness from <see cref="Material.ColorA"/> over B to C.</summary>
    ThreeColors,

    /// <summary>
    /// Lays a bright band over the picture. <see cref="Material.Values"/> are its place, width and slant, in shares of
    /// the picture's width.
    /// </summary>
    Band,

    Text,
}

/// <summary>A shader with its values. Renderers that share one are drawn together.</summary>
public sealed class Material
{
    public Shader Shader { get; set; }
    public Vector4 Values { get; set; }
    public Color ColorA { get; set; } = Color.White;
    public Color ColorB { get; set; } = Color.White;
    public Color ColorC { get; set; } = Color.White;
}
