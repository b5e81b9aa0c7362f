namespace Quillmarsh.Game;

/// <summary>How a window comes and goes.</summary>
public enum TransitionType
{
    none = 0,
    scale = 1,
    slide = 2,
    flip = 3,
    custom = 4,
}
