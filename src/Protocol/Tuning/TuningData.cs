namespace Quillmarsh.Protocol;

/// <summary>
/// Everything about the game's economy and timing that the server decides. The files in content/server/tuning fill it,
/// and say what their values mean.
/// </summary>
public class TuningData : IReadInParts
{
    // The game reads nothing from slotDesignerTunings, vip, hourlyBonus, strictPdcv, aNumbers, highDollarSku,
    // baseSkuValueForLevelCap, multiplierForLevelCap, dynamicLevelCapSpike, localTournamentNotifs and promoSkus.
    public string? deviceId;
    public string? xpLevels;
    public string? forceResults;
    public string[]? localNotifs;
    public string[]? localBonusChestNotifs;
    public string[]? localTournamentNotifs;
    public string[]? promoSkus;
    public List<float>? coinPurchaseData;
    public bool highDollarSku;

    /// <summary>Who is asked for a rating: 0 nobody, 1 those who have not paid, else everybody.</summary>
    public int rateAppVersion;
    public float incentReviewCoinAmount;
    public int incentReviewMinLevel;
    public Dictionary<string, string>? slotDesignerTunings;
    public int levelCap;
    public int baseSkuValueForLevelCap;
    public int multiplierForLevelCap;
    public DateTime serverTime;
    public bool vip;
    public string? hourlyBonus;

    /// <summary>The prizes for finishing each level, of which two are picked; no jackpot is meant.</summary>
    public string? jackpotPrizesPick2;

    /// <summary>How much more experience a high bet brings than a low one, where no table says so.</summary>
    public float xpPowerMod;
    public string? betAmounts;
    public string? dynamicLevelCapSpike;
    public string? xpPerBet;
    public List<string>? vipNames;
    public List<int>? vipPointsToNextLevel;
    public List<int>? vipService;
    public List<int>? vipBonusKeysUnlocked;
    public List<float>? vipCoinPackageMult;
    public List<float>? vipPointMultiplier;
    public List<float>? vipXpMultiplier;
    public List<float>? vipDailyGiftMultiplier;

    /// <summary>Bent odds, which the game reads only from <see cref="SaveResponse.dt"/>.</summary>
    public DynamicTuning[]? _dynamicTuningInfo;
    public float hourlyBase;
    public float hourlyReturningMultiplier;
    public float dailyBase;
    public float dailyReturningMultiplier;
    public float hourlyCollectTime;
    public float hourlyCollectTimePayer;

    /// <summary>The seed of the spins' luck.</summary>
    public int rng;
    public bool strictPdcv = true;

    /// <summary>The level from which a player is offered tournaments.</summary>
    public int tournaments;
    public bool showTourneyBetInterstitial;
    public Dictionary<string, string>? tourneyBetInterstitialValues;
    public Dictionary<string, ThemeTagData>? _overrideThemeTags;
    public Dictionary<string, BetSetting>? _betRangeOverrides;
    public List<string>? _piggyBankSkus;
    public int[]? aNumbers;
    public string? _mysteryGift;
    public string? _winnerBonusData;
    public string? _dailyWheelData;
    public string? _masteryStarsData;
    public double _tournamentPointMod;
    public string? skus;
    public string? _gameSettingsThemeData;
}
