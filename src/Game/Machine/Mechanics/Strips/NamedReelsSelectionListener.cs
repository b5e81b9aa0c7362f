using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Hands the pick of the start screen on its node to the theme's <see cref="CustomNamedReelsSwitcher"/>.
/// </summary>
public sealed class NamedReelsSelectionListener : Component
{
    private CustomNamedReelsSwitcher? _switcher;

    protected override void OnCreated()
    {
        if (Get<CustomFreeSpinsStartScreen>() is { } screen)
            screen.OnOptionSelect += (_, button) => _switcher.OrNull()?.SetOption(button._pickOptionId);
        else
            Logger.LogError("CustomFreeSpinsStartScreen required");
        _switcher = SlotMachine.instance?._model?.GetCustomMechanics<CustomNamedReelsSwitcher>();
        if (_switcher == null)
            Logger.LogError("CustomNamedReelsSwitcher needed");
    }
}
