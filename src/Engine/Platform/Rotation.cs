namespace Quillmarsh.Engine;

public enum Orientation
{
    Landscape,
    Portrait,
}

/// <summary>How a screen is held, and how it may turn.</summary>
public sealed class Rotation
{
    public bool AllowsPortrait { get; set; }

    public Orientation Orientation { get; private set; }

    /// <summary>A device whose screen turns tells it here; the game follows as far as it allows.</summary>
    public void TurnTo(Orientation orientation)
    {
        if (orientation != Orientation.Portrait || AllowsPortrait)
            Orientation = orientation;
    }
}
