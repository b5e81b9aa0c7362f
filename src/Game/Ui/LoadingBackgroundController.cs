using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The screen that covers the game until it is loaded.</summary>
public partial class LoadingBackgroundController : Component
{
    public static LoadingBackgroundController? _instance;

    /// <summary>Lets the loading screen go.</summary>
    public void LoadingComplete()
    {
    }
}
