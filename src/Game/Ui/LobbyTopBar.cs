using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bar with balance, level and buttons.</summary>
public partial class LobbyTopBar : Component
{
    public static LobbyTopBar? instance;

    protected override void OnCreated() => instance = this;

    public void Hide(bool immediately)
    {
    }
}
