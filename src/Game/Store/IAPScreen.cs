namespace Quillmarsh.Game;

/// <summary>The coin store.</summary>
public partial class IAPScreen : FullScreenWindow
{
    public static IAPScreen? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    public static bool _fromOutOfCoins;

    /// <summary>Where the player came from, for reports.</summary>
    public static string _refer = "";
}
