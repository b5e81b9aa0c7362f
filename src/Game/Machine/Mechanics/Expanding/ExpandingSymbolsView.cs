/*
 * Joins the outcome that the expanding rule has stored for each reel with the symbols on screen,
 * and plays the matching animation and sound. Both stop handlers lead to Expand: it runs as each
 * reel stops, or for all reels after the last stop, as _expandOnReelsStop chooses. Expand notes in
 * _expanded that a reel grew; the blocking handler then holds the machine for a second and clears
 * the note.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows on the reels what the theme's <see cref="ExpandingSymbols"/> decided.</summary>
public sealed class ExpandingSymbolsView : Component
{
    public const float EXPAND_TIME = 0.25f;

    // Some reel has expanded in this spin.
    private static bool _expanded;

    /// <summary>All reels expand together after the last stop; else each does as it stops.</summary>
    public bool _expandOnReelsStop = true;
    public SoundClip? _sound;

    /// <summary>The sound of a symbol that could have expanded, but doesn't.</summary>
    public SoundClip? _noExpandSound;

    private SlotMachine _slotMachine = null!;
    private ExpandingSymbols? _rule;
    private bool _ignoreSoundsThisSpin;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _rule = _slotMachine._model!.GetCustomMechanics<ExpandingSymbols>();
        if (_rule == null)
        {
            Logger.LogError("Expanding symbols mechanics not found.");
            return;
        }
        _slotMachine.OnReelsStopBlocking += OnReelsStop;
        _slotMachine.OnReelStop += OnReelStop;
    }

    protected override void OnDestroyed()
    {
        if (!_slotMachine.Exists())
            return;
        _slotMachine.OnReelsStopBlocking -= OnReelsStop;
        _slotMachine.OnReelStop -= OnReelStop;
    }

    private void OnReelStop(int reelId)
    {
        if (reelId == 0)
            _ignoreSoundsThisSpin = false;
        if (!_expandOnReelsStop)
            Expand(reelId);
    }

    private IEnumerator OnReelsStop()
    {
        if (_expandOnReelsStop)
        {
            for (int reel = 0; reel < _rule!._symbolsToExpand.Length; reel++)
                Expand(reel);
        }
        if (!_expanded)
            yield break;
        yield return Wait.Seconds(1);
        _expanded = false;
    }

    /// <summary>Shows one reel's expansion, if it has one.</summary>
    public void Expand(int reelId)
    {
        var cells = ReelManagerView.instance!.GetSymbols(reelId, includeExtra: false);
        // The row found here indexes both the stored outcome and the visible cells, so extra
        // symbols are left out above.
        int row = Array.FindIndex(_rule!._symbolsToExpand[reelId],
            landed => landed != null && landed.Value._symbolValue != SymbolValue.None);
        if (cells == null || row < 0 || row >= cells.Length)
            return;
        var symbol = _rule._symbolsToExpand[reelId][row]!.Value;
        // A failed draw ends here, before _expanded is set, so by itself it causes no pause.
        if (!symbol._willExpand)
        {
            _noExpandSound.Play();
            return;
        }
        if (cells[row] is not ReelSymbol2D cell)
        {
            Logger.LogError("Only Symbol2D is supported for expanding symbols");
            return;
        }
        // A symbol with its own expanding animation plays it from its row, and the reel's other
        // symbols take it as their override. Otherwise the reel view animates the symbol's prefab.
        // With neither, nothing is drawn, yet the pause still follows.
        if (cell._SpriteData?._expandingSymbolAnimation != null)
        {
            cell.PlayExpandableSymbolAnim(row, EXPAND_TIME);
            foreach (var other in cells)
                if (other != cell)
                    (other as ReelSymbol2D)?.SetOverrideAnimation(cell);
        }
        else if (cell._SpriteData?.GetAnimationPrefab(reelId: -1) is { } art)
            ReelManagerView.instance.AnimateExpandSymbols(reelId, symbol._symbolValue,
                cell.GetPosition(includeOffset: false), art, EXPAND_TIME);
        _expanded = true;
        PlayExpansion();
    }

    private void PlayExpansion()
    {
        // If reels 1 and 3 expand together, reel 1 sounds and sets the flag, so reel 3 returns
        // here; the next stop of reel 0 clears it.
        if (_ignoreSoundsThisSpin)
            return;
        var usual = AudioPlayer.instance.OrNull()?._globalAudio.OrNull()?._defaultExpandingWildSound;
        var sound = _sound?._audioClip != null ? _sound : usual;
        sound.Play();
        // Reels that expand together sound once.
        _ignoreSoundsThisSpin = _expandOnReelsStop;
    }
}
