using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The base of the games that a spin can win.</summary>
public abstract partial class MiniGameBase : Component
{
    /// <summary>The game waits behind its start screen.</summary>
    public static bool _blockMinigame;

    /// <summary>What players know the game by.</summary>
    public string _name = "";
}
