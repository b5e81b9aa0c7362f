namespace Quillmarsh.Game;

/// <summary>How an edition presents wins.</summary>
public class AnimationSettings
{
    public bool _hasBigWinBanners = true;
    public bool _hasFreeSpinSummaryBanner = true;
    public bool _hasCoinAnimations = true;
    public bool _hasCreditBalanceAnimations = true;
    public bool _hasCoinsTextAnimations = true;
    public bool _bigWinCountUpTimeDependsOnAudioClipLength;
    public float _paylineAnimationTime;
    public float _bigWinAnimationTime = 10;
    public float _megaWinAnimationTime = 15;
    public float _epicWinAnimationTime = 30;
}
