/*
 * Marks the symbols that the free spins rule has listed as winners: a sound as their reel stops,
 * then a pulse, cell by cell, once all reels stand. Lift moves a symbol out of its reel and
 * records in _lifted where it came from. The payout handler puts everything back from that list,
 * so each change made in Lift needs its counterpart there.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lifts and pulses the symbols that won free spins by <see cref="CustomSymbolFreeSpins"/>.</summary>
public sealed class CustomSymbolFreeSpinsPulse : Component
{
    private const float LiftedDepth = -170;

    public SoundClip? _landSound;
    public SoundClip? _pulseSound;
    public float _animationLength = 0.15f;

    private readonly List<(ReelSymbol Symbol, Node Parent, Vector3 Place)> _lifted = [];
    private SlotMachine _slotMachine = null!;
    private CustomSymbolFreeSpins? _rule;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _rule = _slotMachine._model!.GetCustomMechanics<CustomSymbolFreeSpins>();
        if (_rule == null)
        {
            Logger.LogError("Custom symbol free spin mechanic not found.");
            return;
        }
        _slotMachine.OnReelStop += OnReelStop;
        _slotMachine.OnReelsStopBlocking += OnReelsStop;
        _slotMachine.OnPayout += OnPayout;
    }

    protected override void OnDestroyed()
    {
        if (!_slotMachine.Exists())
            return;
        _slotMachine.OnReelStop -= OnReelStop;
        _slotMachine.OnReelsStopBlocking -= OnReelsStop;
        _slotMachine.OnPayout -= OnPayout;
    }

    private void OnReelStop(int reelId)
    {
        if (_rule!._reelPositions.Contains(reelId))
            _landSound.Play();
    }

    private IEnumerator OnReelsStop()
    {
        if (!_rule!._triggered)
            yield break;
        _pulseSound.Play();
        // The rule lists a reel once for each winning cell, so three winners on reel 1 give 1, 1,
        // 1 and Distinct keeps one. The copy lets the loop go on across its waits even if the rule
        // clears its list.
        foreach (int reel in _rule._reelPositions.Distinct().ToArray())
            foreach (var symbol in ReelManagerView.instance!.GetSymbols(reel, includeExtra: false) ?? [])
            {
                // Cells covered by one tall symbol share a carrier, which is lifted only once.
                var carrier = symbol._AttachedTallSymbolOwner.OrNull() ?? symbol;
                if (symbol.SymbolDataValueEquals(_rule._symbol) && !_lifted.Exists(lifted => lifted.Symbol == carrier))
                    Lift(carrier);
                // Cells that aren't lifted wait too, so three cells at 0.15 take 0.45 seconds.
                yield return Wait.Seconds(_animationLength);
            }
    }

    private void Lift(ReelSymbol symbol)
    {
        var root = symbol._symbolRoot!;
        // Recorded before the moves below, since afterwards the old parent and place would be
        // lost.
        _lifted.Add((symbol, symbol.Node.Parent!, root.LocalPosition));
        // Out of the reel's window, which would cut off all that it grows.
        symbol.Node.SetParent(symbol.Node.GetAbove<ReelController>()!.Node);
        symbol.Node.SetLayerInTree(Layers.reelsOverlayLayerMask);
        root.LocalPosition += new Vector3(0, 0, LiftedDepth);
        // A tall symbol swells around its own middle, and by no more than one cell would.
        var art = symbol._AttachedTallSymbol.OrNull()?.Node ?? root;
        // Height 1 grows to 1.5 and height 2 to 1.25, half a cell in both cases; Max keeps a
        // height of 0 from dividing by zero.
        art.ScaleTo(1 + 0.5f / Math.Max(symbol._TallSymbolHeight, 1), _animationLength).Ease(Ease.OutQuint)
            .OnDone(() => art.ScaleTo(1, _animationLength).Ease(Ease.InQuint));
    }

    private void OnPayout()
    {
        foreach (var (symbol, parent, place) in _lifted)
            if (symbol.Exists())
            {
                symbol.Node.SetParent(parent);
                symbol.Node.SetLayerInTree(Layers.symbolsLayerMask);
                symbol._symbolRoot!.LocalPosition = place;
            }
        // Emptied so that the same symbols can be lifted again in a later spin.
        _lifted.Clear();
    }
}
