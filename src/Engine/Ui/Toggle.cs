namespace Quillmarsh.Engine;

/// <summary>A switch that a click turns on or off.</summary>
public class Toggle : Control
{
    /// <summary>Raised with the new state, whoever changed it.</summary>
    public event Action<bool>? Changed;

    public Node? OnGraphic;
    public Node? OffGraphic;

    public bool IsOn { get; private set; }

    public void Set(bool on, bool notify = true)
    {
        IsOn = on;
        if (notify)
            Changed.Raise(on);
    }
}
