namespace Quillmarsh.Game;

/// <summary>What every symbol of the machine pays.</summary>
public partial class Paytable : FullScreenWindow
{
    public static Paytable? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    /// <summary>Opened by itself when the machine was entered.</summary>
    public bool _themeStart;

    public void SetPageToLayout(PaytablePage.Layout layout, int numPageSkips)
    {
    }
}
