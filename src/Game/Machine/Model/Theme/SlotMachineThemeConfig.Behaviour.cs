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
    public bool _canOverrideJackpot;

    public bool _showRegularMessages = true;
    public bool _playCoinHitSound = true;
    public bool _playExperienceSound = true;
    public bool _alwaysSpewCoinsOnWin;
}
