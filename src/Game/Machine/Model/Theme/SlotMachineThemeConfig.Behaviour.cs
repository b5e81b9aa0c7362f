using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineThemeConfig
{
    public SlotMachineBonusGameType _bonusGameType;

    /// <summary>The theme's bonus game; it has one when this is set.</summary>
    public Template? _genericMiniGamePrefab;
    public Template? _bonusStartScreenPrefab;

    /// <summary>The bonus game comes after the spin's win has been shown.</summary>
    public bool _bonusAfterPayout;

    /// <summary>A won tournament jackpot is paid by the theme's prize wheel, which the next spin brings.</summary>
    public bool _canOverrideJackpot;

    /// <summary>A win that isn't big shows one of the usual cheers.</summary>
    public bool _showRegularMessages = true;

    /// <summary>False silences the clinks of a balance that counts up, and the chime of landing stars.</summary>
    public bool _playCoinHitSound = true, _playExperienceSound = true;
    public bool _alwaysSpewCoinsOnWin;

    // A theme's file may state these, and they change nothing.
    public Color _tournamentSideBarTextColor = new(0.6039216f, 0.3882353f, 0);
    public SymbolValue _extraSuspenseSymbol;
    public bool _useInnerShadow, _useCustomExperienceFromBet;
    public double _customExperienceFromBet = 0.8;
    public int _helpScreenPositions = -1;
}
