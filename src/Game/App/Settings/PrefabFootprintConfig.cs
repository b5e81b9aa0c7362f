using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Names one edition's machine screen, bars, lobby and windows; empty where it has no such screen.</summary>
public class PrefabFootprintConfig : DataAsset
{
    /// <summary>The machine screen.</summary>
    public string phone = "";

    /// <summary>The machine screen for narrow displays; empty where the usual one serves them too.</summary>
    public string tablet = "";

    /// <summary>The edition's controls, on every machine that brings none of its own.</summary>
    public Template? machineExtras;
    public string defaultInformationMessages = "";
    public Sprite? bonusGameSkipButton;

    /// <summary>The usual reels: how many there are, how large and where.</summary>
    public string reelsConfigData = "";

    /// <summary>Where the edition's own reels differ from these.</summary>
    public CustomReelsConfigs[] customReelsConfigs = [];
    public string topBar = "";
    public string topBarTablet = "";
    public string bottomBar = "";
    public string bottomBarTablet = "";
    public string tiledLobby = "";

    /// <summary>A lobby drawn as a map, in place of the tiles.</summary>
    public string lobbyMap = "";

    /// <summary>A decoration of the edition's lobby.</summary>
    public string tiledLobbyGameSpecificObject = "";

    /// <summary>The tournaments at the side of the lobby.</summary>
    public string sideBar = "";

    /// <summary>The side menu, which the top bar opens.</summary>
    public string globalSidebar = "";
    public string downloadingAnimation = "";

    /// <summary>Leads from a machine's card into the machine.</summary>
    public string themeLoadingAnimation = "";
    public string winnerBonusProgressBar = "";
    public string winnerBonusProgressBarInGame = "";
    public string winnerBonusProgressBarInGameTablet = "";
    public string progressLoadingBar = "";
    public string dailyBonus = "";

    /// <summary>Lets the player choose between the save on this device and the one on the server.</summary>
    public string cloudSync = "";

    /// <summary>The dialog that asks yes or no, or just tells something.</summary>
    public string generic = "";
    public string giftBox = "";
    public string coinStore = "";
    public string coinStorePostPurchase = "";
    public string levelUp = "";

    /// <summary>Opens a locked machine for keys.</summary>
    public string keyWindow = "";
    public string levelUpSlider = "";
    public string options = "";
    public string login = "";
    public string ageGate = "";
    public string paytable = "";
    public string vipMain = "";
    public string winNotifications = "";
    public string downloadingAndError = "";
    public string rateUs = "";
    public string hourlyBonusPopup = "";
    public string deviceGuidConflict = "";

    /// <summary>The look of the banners that celebrate wins.</summary>
    public Template? genericBigWin;
    public string coinFountain = "";
    public string newGameUnlockedScreen = "";
    public string piggyBankWindow = "";
    public string mysteryGiftWindow = "";
    public string mysteryGiftNotif = "";
    public string winnerBonusWindow = "";
    public string dailyWheelPostWinPopup = "";
    public string masteryStarsWindow = "";
    public string tournamentIsntOverScreen = "";
    public string dailyStreakReward = "";
    public string tournamentPanel = "";

    /// <summary>Offers bets before the first spin in a tournament.</summary>
    public string betInterstitial = "";

    /// <summary>Shows a guest how the others in a tournament see him.</summary>
    public string identityScreen = "";

    /// <summary>A tournament's leaderboard.</summary>
    public string rankScreen = "";

    /// <summary>How a tournament ended for the player.</summary>
    public string resultsScreen = "";
    public string lobbyProggressiveCounter = "";
    public string slotsProgressiveCounter = "";
    public string progressiveWinDialogPhone = "";
    public string progressiveWinDialogTablet = "";
    public string tournamentIcons = "";
    public VipLevelSettings[] _vipLevelSettings = [];
}

/// <summary>The look of one VIP level.</summary>
public class VipLevelSettings
{
    public Sprite? _badge;
    public Color _textColor;
}
