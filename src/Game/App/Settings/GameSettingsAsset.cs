using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One edition's settings as its content holds them; read them through <see cref="GameSettings"/>.</summary>
public class GameSettingsAsset : DataAsset
{
    // A field that is made with a value counts as set when settings are merged, even if the value is the usual one.
    public GameGenerationOvr _generation = new();
    public PrefabFootprintConfigOvr _footprint = new();
    public BoolOvr _dailyBonusAnimate = new(true);
    public BoolOvr _allThemesUnlocked = new();
    public ThemeSpecificSettingsArrOvr _themeSpecificSettings = new();
    public LobbyCardSettingsArrOvr _lobbyCardSettings = new();

    /// <summary>The machine in the middle of a new player's lobby.</summary>
    public StringOvr _firstLoadThemeFocus = new();
    public BetRangeOverrideArrOvr _betRangeOverrides = new();
    public FloatOvr _betTextFontSizeOverride = new();

    /// <summary>A level's prizes come without their screen.</summary>
    public BoolOvr _noPrizesOnLevelUp = new();
    public BoolOvr _confirmMaxBet = new(true);
    public FloatOvr _minVipProgressBarFill = new(0.1f);
    public BoolOvr _hasTournaments = new(false);
    public BoolOvr _useDailyWheel = new(false);
    public BoolOvr _usePiggyBank = new();
    public BoolOvr _useInformationMessages = new(true);
    public BoolOvr _useWinnerBonus = new(true);
    public BoolOvr _useMysteryGift = new(true);
    public BoolOvr _useMasteryStars = new(true);
    public BoolOvr _canEnterTournamentFromLobby = new();
    public Spinner_StyleOvr _spinnerStyle = new(Spinner.Style.Dark);
    public ReelSpinListOvr _defaultReelSpinList = new();

    /// <summary>The server decides where the reels stop.</summary>
    public BoolOvr _useServerSpins = new();
    public TextAssetOvr _betAmounts = new();
    public TextAssetOvr _xpPerBet = new();
    public VipDebugOverrideDataOvr _vipData = new();
    public TextAssetOvr _mysteryGift = new();
    public TextAssetOvr _winnerBonusData = new();
    public SlotMachineLobbyConfigArrOvr _themes = new();
    public ThemeTagOverrideArrOvr _tagOverrides = new();
    public FloatOvr startCoins = new(100000);
    public LobbyConfigOvr _lobbyConfig = new();
    public BoolOvr _useInfiniteLobby = new();
    public FloatOvr _coinAnimationTimeMulitiplier = new(1);
    /// <summary>Stars of experience lie over the reels' symbols.</summary>
    public BoolOvr _useCustomOverlayExpStars = new(false);
    public BoolOvr _giveXpInFreeSpins = new(true);
    public FloatOvr _mysteryGiftSliderYPos = new();
    public AnimationSettingsOvr _animationSettings = new(new AnimationSettings());

    /// <summary>The edition's own objects, which stand in the scene once the game has loaded.</summary>
    public TemplateArrOvr _customTemplates = new();
}
