using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The gifts that wait for the player.</summary>
public partial class FreeGiftManager : Component
{
    public static FreeGiftManager? instance;

    protected override void OnCreated() => instance = this;
}
