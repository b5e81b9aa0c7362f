namespace Quillmarsh.Engine;

public enum Orientation
{
    Landscape,
    Portrait,
}

/// <summary>How a screen is held, and how it may turn. A device whose screen turns tells it with <see cref="TurnTo"/>.</summary>
public sealed class Rotation
{
    public bool AllowsPortrait { get; set; }

    public Orientation Orientation { get; private set; }

    /// <summary>Follows as far as is allowed.</summary>
    public void TurnTo(Orientation orientation)
    {
        if (orientation != Orientation.Portrait || AllowsPortrait)
            Orientation = orientation;
    }
}
