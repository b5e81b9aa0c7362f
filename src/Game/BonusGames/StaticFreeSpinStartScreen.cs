using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Opens a feature: what it is, then its start.</summary>
public partial class StaticFreeSpinStartScreen : Component
{
    public Action? OnShowDescriptionPage;
    public Action? OnShowStartPage;

    public void Show(bool bonusGame) { }
}
