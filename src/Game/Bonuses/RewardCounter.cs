/*
 * Runs a number up to the reward, timed to the tune, with a coin fountain beside it. Counting
 * starts tween, tune and fountain; finishing jumps to the full amount and ends all three.
 * Destruction ends tune and fountain too, so a window that closes early leaves neither behind.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts a window's reward up while the big-win tune plays and coins spring up beside it.</summary>
public sealed class RewardCounter : Component
{
    private const float LAST_COIN_FALLS = 3;

    public TextBoxProxy? _text;

    /// <summary>Stands before the number.</summary>
    public string _before = "";

    private double _total;
    private Tween? _countUpTween;
    private AudioSource? _winTune;
    private Node? _coinRain;

    /// <summary>Counts from 0 up to an amount.</summary>
    public void CountTo(double total)
    {
        _total = total;
        var tune = AudioPlayer.instance.OrNull()?._globalAudio?._bigWinSound;
        // The source is kept only while the tune plays, so that the clean-up fades nothing that
        // has already ended.
        if (tune?._audioClip != null)
            AudioPlayer.instance!.PlaySoundEffect(tune, sourceCb: source => _winTune = source,
                finishCb: _ => _winTune = null, almostFinishCb: _ => EndOfTune());
        // The count lasts as long as the clip, 2 seconds if the tune has no clip, and 1 if there
        // is no tune.
        var seconds = tune == null ? 1 : (float)(tune._audioClip?.Length ?? 2);
        _countUpTween = Tweens.Number(this, 0, total, seconds, Show);
        var fountain = GameSettings.instance._footprint?.coinFountain;
        if (fountain.IsNotEmpty())
            _coinRain = Assets.Load<Template>(fountain)?.Spawn();
        _coinRain?.Require<SortGroup>().SortingLayer = "Popup";
    }

    /// <summary>Shows the whole amount, and ends tune and coins.</summary>
    public void Finish()
    {
        // The tween must stop first, or its next step would overwrite the full amount.
        _countUpTween?.Kill();
        Show(_total);
        Calm();
    }

    protected override void OnDestroyed() => Calm();

    private static void EndOfTune()
    {
        if (GameSettings.instance._isBrisbow)
            GlobalSounds.Play(sounds => sounds._coinAccentEnd);
    }

    private void Show(double amount) => _text?.SetNumber(amount, _before);

    /// <summary>
    /// May run twice, on finishing and again on destruction: both fields are cleared, so the second
    /// run does nothing.
    /// </summary>
    private void Calm()
    {
        if (_winTune != null)
            AudioPlayer.instance.OrNull()?.FadeAudioSource(_winTune, fadeTime: 0.1f, finalVolume: 0);
        _winTune = null;
        if (!_coinRain.Exists())
            return;
        _coinRain.GetAllBelow<Particles>().ForEach(jet => jet.Stop());
        // The jets have stopped, but the node stays 3 seconds more for coins still in the air.
        _coinRain.Destroy(LAST_COIN_FALLS);
        _coinRain = null;
    }
}
