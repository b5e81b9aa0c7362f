using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Celebrates a jackpot. While it is open the reels wait and the counter stands.</summary>
public class JackpotWinnerDialog : FullScreenWindow
{
    private const float TUNE_DELAY = 2;
    private const float FLASH_TIME = 0.7f;

    public static JackpotWinnerDialog? instance;

    /// <summary>The machine waits until the window lets it go on.</summary>
    public static bool _blockReels;

    public Node _closeButton = null!;

    /// <summary>For so many seconds the window cannot be closed.</summary>
    public float _forceOpenSeconds;
    public Node _progJackpotText = null!;
    public Node _wheelJackpoText = null!;
    public JackpotCounter _coinAmountText = null!;
    public PlayerPortrait _portrait = null!;

    private bool _isDailyWheel;
    private double _coinAmount;
    private bool _forceOpen = true;
    private Node? _coinRain;
    private AudioSource? _winTune;

    /// <summary>Shows the amount: of a tournament's jackpot, or without a key of the daily wheel's.</summary>
    public void Init(string? tournamentKey, double jackpotAmount)
    {
        _isDailyWheel = tournamentKey == null;
        _coinAmount = Math.Floor(jackpotAmount);
        _coinAmountText.SetAmount(_coinAmount, animTime: 0);
    }

    // True refuses to close.
    public override bool Advance() => _forceOpen || base.Advance();

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
        _closeButton.Active = false;
    }

    protected override void BeforeShow()
    {
        UiManager.instance.FadeFromWhite(FLASH_TIME, delay: 0);
        _portrait.ShowPlayer();
        _progJackpotText.Active = !_isDailyWheel;
        _wheelJackpoText.Active = _isDailyWheel;
        var tuneLength = PlayTune();
        if (_isDailyWheel && tuneLength > 0)
            Tweens.Number(this, 0d, _coinAmount, tuneLength, amount => _coinAmountText.SetAmount(amount, animTime: 0));
        var fountain = GameSettings.instance?._footprint?.coinFountain;
        if (fountain.IsNotEmpty() && !GameSettings.instance!._isPlainPellham)
            _coinRain = Assets.Load<Template>(fountain)?.Spawn(Node);
    }

    protected override void AfterShow()
    {
        base.AfterShow();
        // The fountain has taken its places while the window was still small.
        _coinRain?.GetAllBelow<ScreenAnchor>().ForEach(jet => jet.Place());
        Tweens.After(this, _forceOpenSeconds, () =>
        {
            _forceOpen = false;
            _closeButton.Active = true;
        });
    }

    protected override void BeforeClose()
    {
        if (_winTune.Exists())
            AudioPlayer.instance.OrNull()?.FadeAudioSource(_winTune, 0.3f, finalVolume: 0);
        _coinRain?.Destroy();
    }

    /// <summary>Starts the fanfare and the music behind it, and tells how long that lasts.</summary>
    private float PlayTune()
    {
        if (AudioPlayer.instance.OrNull() is not { } player || player._globalAudio is not { } sounds
            || sounds._jackpotWinner._audioClip == null)
            return 0;
        sounds._jackpotWinner.Play();
        // Ranged sounds differ with the size of a win; a jackpot takes that of the largest.
        var isRanged = sounds._rangedBigWinSounds.Length > 0;
        if (!isRanged && GameSettings.instance._isBrisbow)
            player._globalVo?._brisbow_VO_congratulations.Play();
        var tune = isRanged ? sounds._rangedBigWinSounds[^1]._clip : sounds._bigWinSound;
        if (tune._audioClip is not { } clip)
            return 0;
        player.PlaySoundEffect(tune, isRanged ? TUNE_DELAY : 0, sourceCb: Started, finishCb: _ => _winTune = null,
            almostFinishCb: isRanged ? null : _ => sounds._coinAccentEnd.Play());
        return (float)clip.Length;
    }

    // The music begins late, perhaps after the window has gone.
    private void Started(AudioSource source)
    {
        _winTune = source;
        if (!_shown)
            source.Stop();
    }
}
