/*
 * Spawns flying words before a re-spin and, as a coroutine, keeps yielding until their animation
 * reports its end. The streak's reset only sets a mark, which the next announcement consumes to
 * start the greetings over. A separate handler plays the laugh on spin start; both do their part
 * only while the machine is special spinning.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Announces each re-spin of a streak, and holds the reels until the words fly off.</summary>
public sealed class CustomWildStreakView : Component
{
    public SoundClip? _startSound;

    /// <summary>Greets the words of a streak's first re-spin; later ones get an exclamation.</summary>
    public SoundClip? _animHold;

    public SoundClip? _laughingHead;

    /// <summary>A template with a <see cref="FlyingText"/>.</summary>
    public Template? _winStreakText;

    private SlotMachine _slotMachine = null!;
    private CustomWinStreak? _streak;
    private bool _playedFirstSound, _markReset, _blockSlotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _streak = _slotMachine._model!.GetCustomMechanics<CustomWinStreak>();
        _streak?.OnReset += MarkReset;
        _slotMachine.OnSpinStart += Laugh;
        _slotMachine.OnBeforeSpinReelsBlocking += Announce;
    }

    protected override void OnDestroyed()
    {
        _streak?.OnReset -= MarkReset;
        _slotMachine.OnSpinStart -= Laugh;
        _slotMachine.OnBeforeSpinReelsBlocking -= Announce;
    }

    private void MarkReset() => _markReset = true;

    private IEnumerator Announce()
    {
        // Comes before the test for a re-spin, so a plain spin uses up the mark as well.
        if (_markReset)
        {
            _markReset = false;
            _playedFirstSound = false;
        }
        if (!_slotMachine.IsSpecialSpinning())
            yield break;
        _startSound.Play();
        var text = _winStreakText?.Spawn(Node).Get<FlyingText>();
        // Raised before the animation starts, so that a completion that comes at once is not
        // overwritten.
        _blockSlotMachine = true;
        Action greet = _playedFirstSound ? Exclaim : () => _animHold.Play();
        text?.PlayAnimation(onAnimHold: greet, onComplete: () => _blockSlotMachine = false);
        _playedFirstSound = true;
        // Without a template or text there is no wait, and a text destroyed before its completion
        // callback can't hold the reels for good.
        while (_blockSlotMachine && text.Exists())
            yield return null;
    }

    private static void Exclaim() => ReelSpinManager.instance.OrNull()?._audio.PlayRandomExclamation(delay: 0);

    private void Laugh()
    {
        if (!_slotMachine.IsSpecialSpinning())
            return;
        _laughingHead.Play();
        ReelController3D.Cabinet?.PlayLaughingHeadAnimation();
    }
}
