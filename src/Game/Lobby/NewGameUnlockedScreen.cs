namespace Quillmarsh.Game;

/// <summary>Shows the machine that a level-up has unlocked.</summary>
public partial class NewGameUnlockedScreen : FullScreenWindow
{
    public static NewGameUnlockedScreen? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    /// <summary>False while the window holds the end of the spin.</summary>
    public static bool _finished = true;

    public void Set(string themeId, string mainText, bool showLobbyCard)
    {
    }
}
