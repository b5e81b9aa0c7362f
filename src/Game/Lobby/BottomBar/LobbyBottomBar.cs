using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bar below the lobby: bonus, store and piggy bank.</summary>
public partial class LobbyBottomBar : Component
{
    public static LobbyBottomBar? instance;

    /// <summary>Raised when the bar has slid out.</summary>
    public static event Action? _onHideComplete;

    public SpriteButtonWrapper[] _buttons = [];

    /// <summary>Named places that an edition's layout moves things to.</summary>
    public Node[] _uiSlots = [];

    public void Show()
    {
    }

    public void Hide() => _onHideComplete.Raise();

    /// <summary>Logs in to the social network; the text says from where, for reports.</summary>
    public void ConnectToFB(string descr)
    {
    }

    protected override void OnCreated() => instance = this;
}
