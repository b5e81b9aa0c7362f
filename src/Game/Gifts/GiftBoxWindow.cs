namespace Quillmarsh.Game;

/// <summary>The gifts that wait for the player.</summary>
public class GiftBoxWindow : FullScreenWindow
{
    public static GiftBoxWindow? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
