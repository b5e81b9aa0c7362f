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

    protected override void OnCreated() => instance = this;
}
