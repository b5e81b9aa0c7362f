using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A panel that a window stacks inside itself.</summary>
public class ChildDialog : Component
{
    public FullScreenWindow? _parent;

    /// <summary>The room that the panel takes in the stack.</summary>
    public virtual float GetHeight() => 250;

    /// <summary>Switches all buttons of the panel.</summary>
    public virtual void SetButtonStatus(bool status)
    {
        foreach (var button in Node.GetAllBelow<SpriteButton>())
            button.Enabled = status;
    }
}
