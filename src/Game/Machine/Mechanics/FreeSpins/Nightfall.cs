using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets night fall over a machine's background for as long as its free spins last.</summary>
public sealed class Nightfall : Component
{
    public Node? _day;

    /// <summary>Lies over the day.</summary>
    public Group? _night;
    public float _fadeTime = 1.4f;

    /// <summary>
    /// Above 0, night falls so many seconds after free spins are announced: behind a start screen that shows the night
    /// already.
    /// </summary>
    public float _earlyAfter;

    private SlotMachine? _slotMachine;
    private Tween? _fade;
    private bool _isNight;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnBeforeShowPaylineResults += FallForFreeSpins;
        _slotMachine?.OnStartFreeSpins += FallEarly;
        _slotMachine?.OnBeforeSpinReels += FallForFreeSpins;
        _slotMachine?.OnAfterFreeSpinsSummary += Dawn;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnBeforeShowPaylineResults -= FallForFreeSpins;
        _slotMachine?.OnStartFreeSpins -= FallEarly;
        _slotMachine?.OnBeforeSpinReels -= FallForFreeSpins;
        _slotMachine?.OnAfterFreeSpinsSummary -= Dawn;
    }

    // The machine counts as free spinning before the reels of the winning spin move; night must not tell so early.
    private void FallForFreeSpins()
    {
        if (_slotMachine!.IsFreeSpinning && (_slotMachine._isHandlingEndOfSpin || _slotMachine._totalFreeSpins > 0))
            Turn(toNight: true);
    }

    private void FallEarly(int freeSpins)
    {
        if (_earlyAfter > 0)
            Tweens.After(this, _earlyAfter, () => Turn(toNight: true));
    }

    private void Dawn(double payout) => Turn(toNight: false);

    // Both fill the screen, so only one is drawn once the fade is over.
    private void Turn(bool toNight)
    {
        if (_isNight == toNight)
            return;
        _isNight = toNight;
        _night!.Node.Active = true;
        _day!.Active = true;
        _fade?.Kill();
        var unseen = toNight ? _day : _night.Node;
        _fade = _night.FadeTo(toNight ? 1 : 0, _fadeTime).Ease(Ease.InOutSine).OnDone(() => unseen.Active = false);
    }
}
