namespace Quillmarsh.Game;

/// <summary>How an edition presents wins.</summary>
public class AnimationSettings
{
    public bool _hasBigWinBanners = true;
    public bool _hasFreeSpinSummaryBanner = true;

    /// <summary>Flying coins can be seen.</summary>
    public bool _hasCoinAnimations = true;

    /// <summary>Coins strike sparks where they set out and land.</summary>
    public bool _hasCreditBalanceAnimations = true;

    /// <summary>Won amounts pop up as text, apart from banners.</summary>
    public bool _hasCoinsTextAnimations = true;
    public bool _bigWinCountUpTimeDependsOnAudioClipLength;

    /// <summary>Seconds of one pulse of the winning symbols.</summary>
    public float _paylineAnimationTime;

    /// <summary>Seconds that the number on a banner counts up.</summary>
    public float _bigWinAnimationTime = 10;
    public float _megaWinAnimationTime = 15;
    public float _epicWinAnimationTime = 30;
}
