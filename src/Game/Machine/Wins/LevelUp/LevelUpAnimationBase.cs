using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A screen that celebrates a new level and shows its prizes.</summary>
public abstract class LevelUpAnimationBase : Component
{
    /// <summary>A level-up screen is on.</summary>
    public static bool _shown;

    /// <summary>The machine must not go on yet.</summary>
    public static bool _block;

    /// <summary>True when the screen takes itself away.</summary>
    public virtual bool AutoDestruct => false;

    /// <summary>Comes onto the screen and holds the machine.</summary>
    public abstract void StartAnimation();

    /// <summary>Ends when the player has seen the result.</summary>
    public abstract IEnumerator WaitForShowingResult();

    /// <summary>Lets the machine go on.</summary>
    public abstract void FinalizeAnim();

    /// <summary>The player has tapped.</summary>
    public abstract void Advance();
}
