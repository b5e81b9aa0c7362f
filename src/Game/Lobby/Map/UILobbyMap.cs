namespace Quillmarsh.Game;

/// <summary>The map that can hold the lobby.</summary>
public partial class UILobbyMap
{
    public static void Show()
    {
    }

    public static void Hide()
    {
    }
}
