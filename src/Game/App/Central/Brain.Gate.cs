using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    public static bool _fullyLoaded;
    public static double _fullyLoadedTime;

    /// <summary>When the loading screen appeared.</summary>
    public static double _gameStartLoadingTime;

    public static double TimeSinceFullyLoaded => Time.Now - _fullyLoadedTime;

    /// <summary>Whether everything that the game needs is there; saves, sounds and requests wait for it.</summary>
    public static bool FullyLoaded => _fullyLoaded;
}
