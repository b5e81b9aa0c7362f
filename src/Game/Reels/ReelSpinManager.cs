using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Chooses and plays the reels' sequence for each spin.</summary>
public partial class ReelSpinManager : Component
{
    public static ReelSpinManager? instance;

    protected override void OnCreated() => instance = this;
}
