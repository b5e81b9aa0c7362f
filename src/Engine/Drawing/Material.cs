using System.Numerics;

namespace Quillmarsh.Engine;

public enum Shader
{
    Plain,

    /// <summary>Turns the hue by X (0..1 is once round).</summary>
    HueShift,

    /// <summary>Colours by brightness from <see cref="Material.ColorA"/> over B to C.</summary>
    ThreeColors,

    /// <summary>Lets a bright band run over the picture: X place, Y width, Z slant, in shares of its width.</summary>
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
