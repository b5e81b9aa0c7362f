using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Leads from a machine's card into the machine.</summary>
public abstract class ThemeSelectorAnimation : Component
{
    public static ThemeSelectorAnimation? _runningInstance;

    /// <summary>The machine is ready: the animation ends and lets the lobby go.</summary>
    public abstract void OnMachineLoad(Action unloadLobbyCb);
}
