using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// A reel can be pulled down like the lever of old: the pull starts the spin.
public abstract partial class ReelController
{
    private bool _reelEditEnabled;
    private bool _draggingForReelEdit;
    private bool _draggingForSpin;

    /// <summary>The pull has brought a new symbol, which is far enough to spin.</summary>
    private bool _doDragForSpin;
    private float _dragDistanceForSpin;

    /// <summary>How far the reel has followed the pointer, in symbols.</summary>
    private float _pulled;
    private Vector2 _prevMousePos;

    /// <summary>While on, a drag changes the reel's place on the strip instead of starting a spin.</summary>
    public void SetReelEdit(bool enable) => _reelEditEnabled = enable;

    /// <summary>The pointer was pressed on the reel.</summary>
    internal void BeginDrag()
    {
        var machine = SlotMachine.instance!;
        if (machine._isSpinning)
            return;
        if (_reelEditEnabled)
        {
            _draggingForReelEdit = true;
            machine.ResetSymbolsAndPaylineForSpin();
        }
        else
        {
            if (_draggingForSpin || UiManager.instance.OrNull()?._state == UiState.FullScreenWindow)
                return;
            _doDragForSpin = false;
            _draggingForSpin = true;
            _dragDistanceForSpin = 0;
            _pulled = 0;
        }
        _prevMousePos = Input.Pointer;
        StartRoutine(UpdateMouse());
    }

    /// <summary>The pointer was let go, wherever it is.</summary>
    internal void EndDrag()
    {
        var wasDragging = _draggingForReelEdit || _draggingForSpin;
        _draggingForReelEdit = false;
        _draggingForSpin = false;
        if (wasDragging)
            FinishDrag();
    }

    private IEnumerator UpdateMouse()
    {
        var machine = SlotMachine.instance!;
        machine._spinLockout++;
        while (_draggingForSpin || _draggingForReelEdit)
        {
            var moved = (Input.Pointer.Y - _prevMousePos.Y) / Stage.PixelsPerUnit * _reelEditMod;
            if (!machine.IsSpinningOrEndOfSpin)
            {
                Spin(-moved / _symbolDistance);
                _pulled -= moved / _symbolDistance;
            }
            if (_draggingForSpin)
            {
                _dragDistanceForSpin += Math.Abs(moved);
                var shift = Math.Abs(_reelPosition);
                if (_doDragForSpin || shift >= 0.05f * _symbolDistanceHalf)
                    machine.ResetSymbolsAndPaylineForSpin();
                if (PullsFarEnough(machine, shift))
                {
                    _draggingForSpin = false;
                    machine._spinLockout--;
                    // The machine may refuse, and then the reel must still show what it did.
                    Spin(-_pulled);
                    ReelPosition = 0;
                    var controls = machine._uiManagerSlotMachine.OrNull();
                    controls?.Handle_spinButtonButtonDownEventInternal(fromSpinButton: false);
                    yield break;
                }
            }
            _prevMousePos = Input.Pointer;
            yield return null;
        }
    }

    // While wins are shown the reel doesn't follow, and the pointer's way counts.
    private bool PullsFarEnough(SlotMachine machine, float shift) =>
        _doDragForSpin || shift >= 0.6f * _symbolDistanceHalf
        || (machine._isHandlingEndOfSpin && _dragDistanceForSpin >= 0.6f * _symbolDistanceHalf);

    /// <summary>Swings the reel back onto whole symbols.</summary>
    protected virtual void FinishDrag()
    {
        var shift = _reelPosition % _symbolDistance / _symbolDistance;
        var target = MathF.Round(shift) - shift;
        var before = 0f;
        Tweens.Number(this, 0, target, 0.3f, value =>
        {
            Spin(-(value - before));
            before = value;
        }).Ease(Ease.OutBack).OnDone(() =>
        {
            ReelPosition = 0;
            if (_reelEditEnabled)
                _scmm.SaveReelPositions();
            SlotMachine.instance!._spinLockout--;
        });
    }
}
