namespace Quillmarsh.Game;

public partial class CreditBalance
{
    /// <summary>Seconds that a count-up lasts when nothing better is known.</summary>
    public const float DEFAULT_COUNTUP_TIME = 2;

    private const string BIG_WIN_TAG = "big_win";

    // seconds for a win below each multiple of the bet
    private static readonly (float Below, float Seconds)[] WinTimes =
    [
        (0.25f, 0.5f), (0.5f, 0.75f), (1, 1), (2, 1.5f), (3, 2), (4, 2.5f), (5, 3), (10, 10), (50, 15),
        (float.PositiveInfinity, 30),
    ];

    private static double LastBet => SlotMachineModel.Current?._lastBetAmount ?? 0;

    // the number stands still before the last bar has faded
    private static float BigWinSoundSeconds =>
        (float)(AudioPlayer.instance?._globalAudio?._bigWinSound._audioClip?.Length ?? DEFAULT_COUNTUP_TIME) - 0.5f;

    /// <summary>In Pellham a prize that no bet has won counts up in so many steps.</summary>
    public const int PELLHAM_COUNT_STEPS = 10;

    /// <summary>How long a win counts up, and with it its coins fly.</summary>
    public static float AnimationTimeForWinAmountSpew(float winAmount, double overrideBetAmount, string tag)
    {
        var settings = GameSettings.instance;
        if (FollowsBigWinSound(tag))
            return BigWinSoundSeconds;
        var bet = settings._isPellham && overrideBetAmount > 0 ? overrideBetAmount : LastBet;
        if (bet <= 0)
            return DEFAULT_COUNTUP_TIME;
        var betsWon = (float)(winAmount / bet);
        return settings._isPellham
            ? MathF.Ceiling(betsWon) * AudioPlayer.PELLHAM_COIN_SOUND_LENGTH
            : SecondsFor(betsWon) * settings._coinAnimationTimeMulitiplier;
    }

    /// <summary>How long the number on a big-win banner counts up.</summary>
    public static float AnimationTimeForWinAmountCountUp(BigWinText.BigWinType winType, string tag)
    {
        if (FollowsBigWinSound(tag))
            return BigWinSoundSeconds;
        var times = GameSettings.instance._animationSettings;
        switch (winType)
        {
            case BigWinText.BigWinType.Big: return times._bigWinAnimationTime;
            case BigWinText.BigWinType.Mega: return times._megaWinAnimationTime;
            case BigWinText.BigWinType.Epic: return times._epicWinAnimationTime;
        }
        Logger.LogError("Big Win animation times not set in GameSettings.AnimationSettings");
        return DEFAULT_COUNTUP_TIME;
    }

    private static float SecondsFor(float betsWon)
    {
        // Nothing won, or NaN.
        if (!(betsWon > 0))
            return 2.5f;
        foreach (var (below, seconds) in WinTimes)
            if (betsWon < below)
                return seconds;
        return WinTimes[^1].Seconds;
    }

    private static bool FollowsBigWinSound(string tag) =>
        tag == BIG_WIN_TAG && GameSettings.instance._animationSettings._bigWinCountUpTimeDependsOnAudioClipLength;
}
