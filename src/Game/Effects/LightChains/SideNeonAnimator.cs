using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a neon tube pulse; those at top and bottom go out altogether.</summary>
public sealed class SideNeonAnimator : Component
{
    private const float Duration = 1;
    private const float FinalValue = 0.6f;

    protected override void OnStart() =>
        Get<Picture>()?.FadeTo(Name is "side-t" or "side-b" ? 0 : FinalValue, Duration).Loops(-1, backAndForth: true);
}
