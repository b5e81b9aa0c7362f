using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Coins that fly over everything to the balance.</summary>
public partial class SpewManager : Component
{
    public static SpewManager? instance;

    protected override void OnCreated() => instance = this;

    public bool shown { get; private set; }
}
