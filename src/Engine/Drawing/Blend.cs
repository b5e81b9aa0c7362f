namespace Quillmarsh.Engine;

/// <summary>How a renderer's colours meet what lies behind.</summary>
public enum Blend
{
    Alpha,
    Premultiplied,
    Additive,
}
