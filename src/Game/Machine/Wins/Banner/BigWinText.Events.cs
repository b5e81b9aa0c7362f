using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class BigWinText
{
    /// <summary>May give another count-up time for an amount.</summary>
    public Func<double, float>? OnDetermineAnimationTime;

    /// <summary>Raised when the banner appears; no relation of the engine's hook, whose name it hides.</summary>
    public new Action<CustomBigWin.Message>? OnStart;
    public Action? OnStopScoreAnimation;
    public Action? OnUserClicked;
    public Action? OnHide;

    /// <summary>Answered with false, the banner plays no sound of its own.</summary>
    public Func<bool>? ShouldPlayBigWinSound;

    /// <summary>For the tune of any win that somebody else plays; the banner's own fanfare is not told.</summary>
    public Action<float>? OnBigWinSoundStarted;
    public Action? OnBigWinSoundFinished;

    /// <summary>Somebody else has begun a win's tune of that length.</summary>
    public void NotifyBigWinSoundStarted(float soundLength) => OnBigWinSoundStarted.Raise(soundLength);

    /// <summary>The tune that somebody else has begun is over.</summary>
    public void NotifyBigWinSoundFinished() => OnBigWinSoundFinished.Raise();
}
