namespace Quillmarsh.Game;

/// <summary>The ladder of VIP levels.</summary>
public partial class VipMainWindow : FullScreenWindow
{
    public static VipMainWindow? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
