using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The level bar.</summary>
public partial class ExpManager : Component
{
    public static ExpManager? instance;

    /// <summary>A level-up is under way.</summary>
    public static bool _levelingUp;

    /// <summary>Where the stars of a spin come from.</summary>
    public Node? _starSpewOrigin;

    /// <summary>Call it after moving the bar to another parent.</summary>
    public void OnReParent()
    {
    }

    protected override void OnCreated()
    {
        instance = this;
        Brain.instance._xp = new ExpManagerModel();
    }

    /// <summary>Lets stars fly to the bar and shows their experience.</summary>
    public void AddFakeExperienceWithSpewingStars(double xp, Node? starSpewArea, float starAmount, bool fromBonusXpMessage = false, double xpMod = 1,
        bool noCurve = false, float minUp = 0, float maxUp = 0, bool freeSpin = false, float zOffsetStart = 0, float zOffsetEnd = 0, Action? onLastHitCB = null, float speedMod = 1)
    {
    }
}
