/*
 * Runs the window's entrance as a coroutine that SetValues starts once the bars have their
 * amounts, and hurries it when the player is impatient or collects. Keep lists the slide and
 * button tweens, so that CompleteAnimations can still speed them up. The shared flag
 * _isFastComplete ends the waits, mutes the wooshes and sets the speed of later tweens.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The chest opens, the lines come one after the other, and the button last.
public partial class DailyHourlyWindow
{
    private const float FIRST_BAR_DELAY = 0.5f;
    private const float BAR_DELAY = 0.25f;
    private const float HURRIED_SPEED = 1.5f;

    /// <summary>Has the clips "open" and "give".</summary>
    public Animator _chest = null!;

    public Group _collectButton = null!;

    /// <summary>Seconds that a line needs to its place.</summary>
    public float _slideTime = 1;

    private readonly List<Tween> _tweens = [];
    private bool _isFastComplete;

    /// <summary>
    /// The order is that of arrival, and a bar's index also picks its winning sound.
    /// </summary>
    private DailyBonusBar[] Bars => [_dailyBonusBar, _playedYesterdayBar, _vipLevelBar, _totalBar];

    /// <summary>Brings the remaining bars in faster and without their sound.</summary>
    [Bindable]
    public void CompleteAnimations()
    {
        _isFastComplete = true;
        foreach (var tween in _tweens)
            tween.Speed = HURRIED_SPEED;
    }

    private IEnumerator StartAnimations()
    {
        var animates = GameSettings.instance._dailyBonusAnimate;
        _isFastComplete = !animates;
        var bars = Bars;
        for (var i = 0; i < bars.Length; i++)
        {
            // Unhurried, the bars start after about 0.5, 0.75, 1 and 1.25 seconds; once hurried,
            // all that remain start in one frame.
            var due = Time.Now + (i == 0 ? FIRST_BAR_DELAY : BAR_DELAY);
            while (Time.Now < due && !_isFastComplete)
                yield return null;
            if (i == 0)
                _chest.Play("open");
            if (animates)
                Keep(bars[i].SlideIn(_slideTime));
            else
                bars[i].StartCountingCoins();
            if (!_isFastComplete)
                PlayWoosh(bars[i], i);
        }
        // ShowCollecting has already dimmed and disabled the button, and fading it in would undo
        // the dimming.
        if (_isClosing)
            yield break;
        Keep(_collectButton.FadeTo(1, _slideTime / 3));
        Keep(_collectButton.Node.ScaleTo(0.7f, _slideTime).From().Ease(Ease.OutBack));
    }

    private void PlayWoosh(DailyBonusBar bar, int line) => GlobalSounds.Play(sounds =>
    {
        if (bar == _totalBar)
            return sounds._dailyBonusWooshTotal;
        return bar.Amount > 0 ? sounds._dailyBonusWooshWins.ElementAtOrDefault(line) : sounds._dailyBonusWooshFail;
    });

    private void Keep(Tween tween)
    {
        // CompleteAnimations reaches only tweens already listed, so later ones take their speed
        // here.
        tween.Speed = _isFastComplete ? HURRIED_SPEED : 1;
        _tweens.Add(tween);
    }

    private void ShowCollecting()
    {
        CompleteAnimations();
        foreach (var bar in Bars)
            bar._counter.Finish();
        _chest.Play("give", blend: 0.1f);
        _collectButton.Interactable = false;
        _collectButton.FadeTo(0.4f, BAR_DELAY);
    }
}
