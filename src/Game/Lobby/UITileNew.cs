using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A place in the lobby that shows one machine.</summary>
public partial class UITileNew : Component
{
    /// <summary>Enters the machine, or shows what it takes.</summary>
    public void OnPointerClick()
    {
    }

    /// <summary>The machine was unlocked with keys.</summary>
    public void OnUnlock() => OnPointerClick();
}
