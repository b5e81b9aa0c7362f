namespace Quillmarsh.Game;

/// <summary>Gives the gift that waits at some levels.</summary>
public partial class MysteryGiftWindow : FullScreenWindow
{
    public static MysteryGiftWindow? instance;

    /// <summary>False while the window holds the end of the spin.</summary>
    public static bool _finished = true;

    public static bool WillShow() => false;
    public static bool TryShowForCollecting() => false;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
