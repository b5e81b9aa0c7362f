using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the stars of the machine on screen.</summary>
public partial class MasteryStarsView : Component
{
    public static MasteryStarsView? instance;

    public bool _canBeShownFirstTime;

    protected override void OnCreated() => instance = this;
}
