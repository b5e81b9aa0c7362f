namespace Quillmarsh.Game;

/// <summary>What the frame asks of the window that lists the gifts which wait, in an edition that has one: only whether it is open.</summary>
public abstract class GiftBoxWindow : FullScreenWindow
{
    public static GiftBoxWindow? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
