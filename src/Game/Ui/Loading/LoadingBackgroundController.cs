using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The screen that covers the game until it is loaded.</summary>
public partial class LoadingBackgroundController : Component
{
    public static LoadingBackgroundController? _instance;
    public static float ASPECT_RATIO;

    /// <summary>The screen is wider than 16 to 9.</summary>
    public static bool IS_SUPER_WIDESCREEN;

    /// <summary>Lets the loading screen go.</summary>
    public void LoadingComplete()
    {
    }
}
