using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// All that passes between the model and a machine on screen:
/// the screen sets the fields and hears the events.
/// </summary>
public sealed partial class SlotMachineModel
{
    /// <summary>From how many bets a win is a big one, unless the theme's spins say otherwise.</summary>
    public const double USUAL_BIG_WIN_MULTIPLE = 10;

    public double _bigWinMultiple = USUAL_BIG_WIN_MULTIPLE;

    /// <summary>Below this node the theme's mechanics are set; a model that runs alone has none.</summary>
    public Node? _mechanicsParent;

    /// <summary>The reels are being set by hand and keep their places.</summary>
    public bool IsEditingReels { get; set; }

    /// <summary>Somebody watches the spins, so rules have to prepare their show.</summary>
    public bool IsShown => _mechanicsParent != null;

    /// <summary>The theme's mechanics stand, and the machine may set up the rest.</summary>
    public event Action? OnThemeLoaded;
    public event Action? OnThemeUnloaded;

    /// <summary>The chosen bet was used, and is worth keeping for the next visit.</summary>
    public event Action? OnBetUsed;

    /// <summary>A paid or free spin begins; raised with the free spins that are left before it takes one.</summary>
    public event Action<int>? OnBeforePaying;

    /// <summary>A free spin has won; raised with the free spins' total before it.</summary>
    public event Action<double>? OnFreeSpinWin;

    /// <summary>
    /// Coins have been won; raised with them, and with all that their win has come to:
    /// a spin with its bonus game, or a series of free spins.
    /// </summary>
    public event Action<double, double>? OnWon;

    /// <summary>Raised with the experience that a bet has brought into the record.</summary>
    public event Action<double>? OnBetExperience;

    /// <summary>A forced bonus game is to give every prize.</summary>
    public event Action? OnFullBonusGameForced;

    internal void ForceFullBonusGame() => OnFullBonusGameForced.Raise();
}
