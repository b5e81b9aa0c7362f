/*
 * Lays a shade over the board for a spin's wins and takes it away when the machine resets for a
 * spin or is about to be disabled. Darken first asks the reels to dim themselves and uses the
 * shade only if none does; Lighten undoes both, whichever was used. Both run as handlers of the
 * machine's events, added in OnCreated and removed in OnDestroyed.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Dims the board while its wins are shown, so that only they shine.</summary>
public class DarkSymbolsWhenNotInPaylines : Component
{
    /// <summary>Lies over the still symbols and under the winning ones.</summary>
    public Picture? _shade;
    public float _alpha = 0.5f;
    public float _fadeTime = 0.25f;

    /// <summary>
    /// Kept from creation, so that the handlers come off the same machine they were added to, even
    /// if the instance has changed by then.
    /// </summary>
    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        if (_slotMachine == null)
            return;
        _slotMachine.OnBeforeShowPaylineResults += Darken;
        _slotMachine.OnResetForSpin += Lighten;
        _slotMachine.OnBeforeDisable += Lighten;
    }

    protected override void OnDestroyed()
    {
        if (_slotMachine == null)
            return;
        _slotMachine.OnBeforeShowPaylineResults -= Darken;
        _slotMachine.OnResetForSpin -= Lighten;
        _slotMachine.OnBeforeDisable -= Lighten;
    }

    private void Darken()
    {
        var theme = _slotMachine?._themeConfig;
        var reels = ReelManagerView.instance.OrNull();
        if (theme?._config._dimsForWins != true || reels == null || !_shade.Exists())
            return;
        if (_slotMachine!._lastPaylineResults.Count == 0)
            return;
        var reelsDimThemselves = DimReels(dimmed: true);
        if (reelsDimThemselves)
            return;
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        for (var reel = 0; reel < reels._NumReels; reel++)
            foreach (var cell in reels.GetSymbolPositions(reel, includeExtra: false) ?? [])
            {
                min = Vector3.Min(min, cell);
                max = Vector3.Max(max, cell);
            }
        _shade.Node.Position = ((min + max) / 2) with { Z = _shade.Node.Position.Z };
        // The positions reach only from the first cell's to the last one's, so one symbol is
        // added: at scale 1, columns from x 0 to 400 with symbols 100 wide give a width of 500.
        // The division turns world units into the shade's own.
        _shade.Size = ((max - min) / _shade.Node.WorldScale).AsVector2() + theme._SymbolSize;
        _shade.FadeTo(_alpha, _fadeTime);
    }

    // Quicker than the dimming: the winning symbols have gone out, and a dark board with nothing lit looks broken.
    private void Lighten()
    {
        DimReels(dimmed: false);
        _shade.OrNull()?.FadeTo(0, _fadeTime / 3).Ease(Ease.OutCubic);
    }

    private static bool DimReels(bool dimmed)
    {
        var byThemselves = false;
        // The |= still calls the later reels after one has said yes, so each of them is told.
        foreach (var reel in ReelManagerView.instance.OrNull()?._reels ?? [])
            byThemselves |= reel.DimForWins(dimmed);
        return byThemselves;
    }
}
