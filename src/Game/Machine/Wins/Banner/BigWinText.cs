using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The banner that celebrates a big win, the total of free spins, or a caller's own message.</summary>
public partial class BigWinText : Component
{
    public static BigWinText? instance;

    /// <summary>Seconds between the call for a banner and its appearance.</summary>
    public float _showDelay = 1;
    public Camera? _bigTextCamera;

    /// <summary>The banner that is up, or none.</summary>
    public Node? _currentBigWin;

    /// <summary>A banner is running; callers wait while it is so.</summary>
    public bool _isBlockingFlow;

    /// <summary>The edition's look for banners; without one none is shown.</summary>
    public Template? _customBigWinSkin;

    /// <summary>A tap has cut the count-up short.</summary>
    public bool _interrupted { get; private set; }

    /// <summary>The number that counts up.</summary>
    public double _currentTextAmount { get; private set; }

    protected override void OnCreated() => instance = this;

    public void SetCustomBigWinSkin(Template? skin) => _customBigWinSkin = skin;

    /// <summary>Celebrates a spin's win.</summary>
    public void ShowBigWinBigWinCustom(SpinResultSummary summary)
    {
    }

    /// <summary>Shows the total of free spins or of a bonus game, and answers how long it counts.</summary>
    public float ShowFreeSpinsSummary(SpinResultSummary summary, bool fromMinigame) => 0;

    /// <summary>Shows a message of the caller's.</summary>
    public void ShowCustomBanner(CustomBigWin.Message msg, float animationTime)
    {
    }

    public void HideBigWinMessage(bool killImmediately)
    {
    }

    /// <summary>The player has tapped.</summary>
    [Bindable]
    public void CustomBigWinOnClick()
    {
    }
}
