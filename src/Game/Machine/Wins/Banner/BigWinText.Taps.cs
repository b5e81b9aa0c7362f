using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// One tap ends the counting, one sends the banner away; while the machine plays by itself it taps for the player.
public partial class BigWinText
{
    private const float AUTO_TAP_DELAY = 2;

    /// <summary>Covers the screen and hands every tap to <see cref="CustomBigWinOnClick"/>.</summary>
    public Node _clickCaptureCanvas = null!;

    private bool _isWaitingForInput;
    private bool _userClicked;
    private double _autoTapTime = double.PositiveInfinity;

    /// <summary>A tap has cut the count-up short.</summary>
    public bool _interrupted { get; private set; }

    private static bool PlaysByItself =>
        SlotMachine.instance.OrNull()?._isAutoSpinning == true || Model != null && IsAmidFreeSpins(Model);

    // Some are played and some are left.
    private static bool IsAmidFreeSpins(SlotMachineModel model) =>
        model._IsFreeSpinningOrWonFreeSpins && model._freeSpinCnt != 0 && model._numFreeSpins > 0;

    /// <summary>The player has tapped.</summary>
    [Bindable]
    public void CustomBigWinOnClick()
    {
        if (!_isWaitingForInput)
            return;
        _isWaitingForInput = false;
        _userClicked = true;
        AudioPlayer.instance.OrNull()?._globalAudio?._uiButtonClick.Play();
    }

    private void ListenForTap()
    {
        // Who plays with the keys need not reach for the mouse.
        if (Input.WasReleased(Key.Space) || Input.WasReleased(Key.Escape))
            CustomBigWinOnClick();
        if (Time.Now < _autoTapTime)
            return;
        _autoTapTime = double.PositiveInfinity;
        _userClicked = true;
    }

    private void AskForTap()
    {
        if (PlaysByItself)
            _autoTapTime = Time.Now + AUTO_TAP_DELAY;
        else
            _customBigWin.ShowTapHint();
    }

    private IEnumerator WaitForTaps()
    {
        yield return WaitForTap();
        if (_count != null)
        {
            _interrupted = true;
            CompleteScoreAnimation();
            SlotMachine.instance.OrNull()?.StopCountUp();
        }
        else
            _customBigWin.Beat();
        OnUserClicked.Raise();
        yield return Wait.Seconds(PAUSE_AFTER_TAP);
        if (_interrupted)
            yield return WaitForTap();
    }

    private IEnumerator WaitForTap()
    {
        _isWaitingForInput = true;
        while (!_userClicked)
            yield return null;
        _isWaitingForInput = false;
        _userClicked = false;
    }
}
