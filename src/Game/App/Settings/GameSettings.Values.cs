/*
 * Forwards reads of the settings to the fields of _asset, whose first use loads the edition's data
 * asset and throws if there is none. The properties return a field's _value whether or not it is
 * in use, so an unset field yields what it was made with, such as false, 0 or an empty array.
 * Nothing is cached here: a later read sees what UpdateThemeData has put into the asset, and the
 * arrays are the asset's own, not copies.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class GameSettings
{
    public GameGeneration _generation => _asset._generation._value;
    /// <summary>
    /// Null when the edition names no footprint, so readers need a null check.
    /// </summary>
    public PrefabFootprintConfig? _footprint => _asset._footprint._value;
    public bool _dailyBonusAnimate => _asset._dailyBonusAnimate._value;
    public bool _allThemesUnlocked => _asset._allThemesUnlocked._value;
    /// <summary>
    /// Once a theme list is taken over, its level unlocks stand before the edition's key unlocks.
    /// GetThemeSettings returns the first match, so for a machine with both the level wins.
    /// </summary>
    public ThemeSpecificSettings[] _themeSpecificSettings => _asset._themeSpecificSettings._value;
    public string? _firstLoadThemeFocus => _asset._firstLoadThemeFocus._value;
    public BetRangeOverride[] _betRangeOverrides => _asset._betRangeOverrides._value;
    public float _betTextFontSizeOverride => _asset._betTextFontSizeOverride._value;
    public bool _noPrizesOnLevelUp => _asset._noPrizesOnLevelUp._value;
    public bool _confirmMaxBet => _asset._confirmMaxBet._value;
    public float _minVipProgressBarFill => _asset._minVipProgressBarFill._value;
    public bool _hasTournaments => _asset._hasTournaments._value;
    public bool _useDailyWheel => _asset._useDailyWheel._value;
    public bool _usePiggyBank => _asset._usePiggyBank._value;
    public bool _useInformationMessages => _asset._useInformationMessages._value;
    public bool _useWinnerBonus => _asset._useWinnerBonus._value;
    public bool _useMysteryGift => _asset._useMysteryGift._value;
    public bool _useMasteryStars => _asset._useMasteryStars._value;
    public bool _canEnterTournamentFromLobby => _asset._canEnterTournamentFromLobby._value;
    public Spinner.Style _spinnerStyle => _asset._spinnerStyle._value;
    public ReelSpinList? _defaultReelSpinList => _asset._defaultReelSpinList._value;
    public bool _useServerSpins => _asset._useServerSpins._value;
    public string? _betAmounts => _asset._betAmounts._value;
    public string? _xpPerBet => _asset._xpPerBet._value;
    public VipDebugOverrideData? _vipData => _asset._vipData._value;
    public string? _mysteryGift => _asset._mysteryGift._value;
    public string? _winnerBonusData => _asset._winnerBonusData._value;
    /// <summary>
    /// UpdateThemeData replaces this array with the server's list, which may be shorter;
    /// _everyTheme keeps the array that it saw first.
    /// </summary>
    public SlotMachineLobbyConfig[] _themes => _asset._themes._value;
    public ThemeTagOverride[] _tagOverrides => _asset._tagOverrides._value;
    public float startCoins => _asset.startCoins._value;
    public LobbyConfig? _lobby => _asset._lobbyConfig._value;
    public bool _useInfiniteLobby => _asset._useInfiniteLobby._value;
    public float _coinAnimationTimeMulitiplier => _asset._coinAnimationTimeMulitiplier._value;
    public bool _useCustomOverlayExpStars => _asset._useCustomOverlayExpStars._value;
    public bool _giveXpInFreeSpins => _asset._giveXpInFreeSpins._value;
    public float _mysteryGiftSliderYPos => _asset._mysteryGiftSliderYPos._value;
    public AnimationSettings _animationSettings => _asset._animationSettings._value;
    public Template[] _customTemplates => _asset._customTemplates._value;
}
