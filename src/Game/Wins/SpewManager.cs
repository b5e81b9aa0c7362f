using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Coins that fly over everything to the balance.</summary>
public partial class SpewManager : Component
{
    public static SpewManager? instance;

    protected override void OnCreated() => instance = this;

    public bool shown { get; private set; }

    /// <summary>How loud single coins sound when they arrive.</summary>
    public float _coinHitVolume = 1;

    /// <summary>Keeps the sound of many coins going for some seconds.</summary>
    public void LoopCoinAudio(float animationTime)
    {
    }
}
