namespace Quillmarsh.Game;

/// <summary>The window that sells coins.</summary>
public partial class IAPScreen : FullScreenWindow
{
    public static IAPScreen? instance;
}
