using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One edition's settings as its content holds them; read them through <see cref="GameSettings"/>.</summary>
public class GameSettingsAsset : DataAsset
{
    public GameGenerationOvr _generation = new();
    public PrefabFootprintConfigOvr _footprint = new();
    public DoubleOvr _defaultBetAmountForCoinCountup = new(15000);
    public BoolOvr _dailyBonusAnimate = new(true);
    public BoolOvr _unlockThemesByLevel = new();
    public BoolOvr _allThemesUnlocked = new();
    public ThemeSpecificSettingsArrOvr _themeSpecificSettings = new();
    public LobbyCardSettingsArrOvr _lobbyCardSettings = new();
    public StringOvr _firstLoadThemeFocus = new();
    public BoolOvr _giveDailyGiftOnFirstSession = new(true);
    public BetRangeOverrideArrOvr _betRangeOverrides = new();
    public FloatOvr _betTextFontSizeOverride = new();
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
    public BoolOvr _useServerSpins = new();
    public TextAssetOvr _levelUpPrizes = new();
    public TextAssetOvr _xpLevels = new();
    public TextAssetOvr _betAmounts = new();
    public TextAssetOvr _xpPerBet = new();
    public IntOvr _dailyBonusAmount = new();
    public FloatOvr _dailyReturnBonusMultiplier = new();
    public IntOvr _hourlyBonusAmount = new();
    public FloatOvr _hourlyReturnBonusMultiplier = new();
    public TextAssetOvr _forceResults = new();
    public VipDebugOverrideDataOvr _vipData = new();
    public TextAssetOvr _dailyWheelWeights = new();
    public TextAssetOvr _piggyBankData = new();
    public TextAssetOvr _mysteryGift = new();
    public TextAssetOvr _winnerBonusData = new();
    public TextAssetOvr _masterStarsData = new();
    public TextAssetOvr _themeOrderData = new();
    public SlotMachineLobbyConfigArrOvr _themes = new();
    public ThemeTagOverrideArrOvr _tagOverrides = new();
    public FloatOvr startCoins = new(100000);
    public LobbyConfigOvr _lobbyConfig = new();
    public BoolOvr _useInfiniteLobby = new();
    public FloatOvr _coinAnimationTimeMulitiplier = new(1);
    public BoolOvr _useCustomOverlayExpStars = new(false);
    public BoolOvr _giveXpInFreeSpins = new(true);
    public FloatOvr _mysteryGiftSliderYPos = new();
    public AnimationSettingsOvr _animationSettings = new(new AnimationSettings());
    public SoundSettingsOvr _soundSettings = new(new SoundSettings());
    public TemplateArrOvr _customTemplates = new();
}
