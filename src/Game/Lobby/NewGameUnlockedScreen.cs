using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What the frame asks of the window that shows a machine which a new level has unlocked, in an edition that has one.</summary>
public abstract class NewGameUnlockedScreen : FullScreenWindow
{
    public static NewGameUnlockedScreen? instance;

    /// <summary>False while the window holds the end of the spin.</summary>
    public static bool _finished => !instance.Exists();

    /// <summary>Shows the machine by its card, or else by its title alone.</summary>
    public abstract void Set(string themeId, string mainText, bool showLobbyCard);

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
