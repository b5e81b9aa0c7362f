/*
 * Registers the dialog as the shared instance before the base class's own set-up; a later one
 * replaces it.
 */
namespace Quillmarsh.Game;

/// <summary>Thanks for a purchase.</summary>
public partial class PostPurchaseDialog : FullScreenWindow
{
    public static PostPurchaseDialog? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    public void Set(double coins, double vipPoints)
    {
    }
}
