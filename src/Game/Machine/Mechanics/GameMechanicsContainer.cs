using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Marks the object that holds a theme's mechanics, so that views find what lies beside them.</summary>
public sealed class GameMechanicsContainer : Component
{
    private static GameMechanicsContainer? _instance;

    /// <summary>The container of the machine that was entered last, while it exists.</summary>
    public static GameMechanicsContainer? instance => _instance.OrNull();

    protected override void OnCreated() => _instance = this;
}
