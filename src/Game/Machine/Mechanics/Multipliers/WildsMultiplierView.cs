/*
 * Listens to the slot machine and pops up labels over the wilds that WildsMultiplier recorded:
 * over all of them when the reels stop, together with a sound, and again over those of a single
 * win while it is animated. None of this happens unless the mechanic's _triggered is set.
 * PlayLabel keeps the labels it spawns in a list, which the next reset for a spin destroys and
 * empties.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows on the reels what the theme's <see cref="WildsMultiplier"/> multiplied by.</summary>
public sealed class WildsMultiplierView : Component
{
    /// <summary>The label on a wild.</summary>
    public Template? _animationPrefab;
    public MulitplierSound[] _sounds = [];
    public bool _playAnimations = true;

    /// <summary>Labels show again with each win that their wilds took part in.</summary>
    public bool _playAnimationsOnPaylines = true;

    /// <summary>
    /// Labels can destroy themselves when their animation ends, so an entry may no longer exist.
    /// </summary>
    private readonly List<WildsMultiplierAnimation> _instances = [];
    private SlotMachine _slotMachine = null!;
    private WildsMultiplier? _wildsMultiplier;
    /// <summary>
    /// Remembers that OnStart subscribed, so that OnDestroyed takes off only a handler that was
    /// added.
    /// </summary>
    private bool _hasSymbolLandAnimations;

    /// <summary>The sound of a multiplier, by its place in the weights.</summary>
    public sealed class MulitplierSound
    {
        public int _index;
        public SoundClip? _sound;
    }

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _wildsMultiplier = _slotMachine._model!.GetCustomMechanics<WildsMultiplier>();
        _slotMachine.OnReelsStopped += OnReelsStopped;
        _slotMachine.OnResetForSpin += OnResetForSpin;
        _slotMachine.OnPaylineAnimate += OnPaylineAnimate;
    }

    protected override void OnStart()
    {
        _hasSymbolLandAnimations = Get<SymbolLandAnimationContainer>() != null && SymbolLandAnimation.instance.Exists();
        if (_hasSymbolLandAnimations)
            SymbolLandAnimation.instance!.ShouldPlayAnimationForSymbol += ShouldPlayAnimationForSymbol;
    }

    protected override void OnDestroyed()
    {
        // The slot machine may be destroyed before this component, and then there is nothing to
        // unsubscribe from.
        if (_slotMachine.Exists())
        {
            _slotMachine.OnReelsStopped -= OnReelsStopped;
            _slotMachine.OnResetForSpin -= OnResetForSpin;
            _slotMachine.OnPaylineAnimate -= OnPaylineAnimate;
        }
        if (_hasSymbolLandAnimations && SymbolLandAnimation.instance.Exists())
            SymbolLandAnimation.instance.ShouldPlayAnimationForSymbol -= ShouldPlayAnimationForSymbol;
    }

    /// <summary>Keeps land animations off the wilds that get a label.</summary>
    public bool ShouldPlayAnimationForSymbol(int reel, int row)
    {
        // True lets the land animation play, which goes for every cell when nothing was
        // multiplied.
        if (_wildsMultiplier?._triggered != true)
            return true;
        return !_wildsMultiplier._wilds.Exists(wild => wild._row == reel && wild._col == row);
    }

    /// <summary>Tells in the middle of the screen how many free spins were won.</summary>
    public void PlayFreeSpinsAnimation(int count)
    {
        // This label isn't put in the list, so a reset for a spin doesn't cut it short; it ends by
        // its own timing.
        if (_animationPrefab?.Spawn(_slotMachine.Node).Get<WildsMultiplierAnimation>() is not { } label)
            return;
        label.Node.Position = Brain.GetMiddleScreenPosition();
        // The scale has to be set before Animate, which takes the current one as the size to grow
        // to from zero.
        label.Node.LocalScale = new Vector3(0.5f);
        label.Animate($"You won {count} free spins", modifyPosition: true);
    }

    private void OnReelsStopped()
    {
        if (_wildsMultiplier?._triggered != true)
            return;
        var wilds = _wildsMultiplier._wilds;
        foreach (var wild in wilds)
            PlayLabel(wild);
        // The entries of a board share the index of its last draw, so any of them would do. Where
        // wins were multiplied without a recorded wild, the sounds with index 0 play.
        int index = wilds.Count > 0 ? wilds[^1]._index : 0;
        foreach (var entry in _sounds)
            if (entry._index == index)
                entry._sound.Play();
    }

    private void OnPaylineAnimate(PaylineSymbolPositions payline,
        PaylineController.PaylineAnimationState state, int index)
    {
        if (!_playAnimationsOnPaylines || _wildsMultiplier?._triggered != true)
            return;
        var win = state._paylineResult;
        // Labels repeat only while one win is shown by itself, and not for scatter wins, whose
        // cells aren't a line of matches.
        if (state._phase != PaylineController.Phase.Single || win?._match != PaylineResultMatchType.InARow)
            return;
        foreach (var wild in _wildsMultiplier._wilds)
            if (win.ContainsSymbol(new(wild._row, wild._col)))
                PlayLabel(wild);
    }

    private void PlayLabel(WildsMultiplier.WildEntry wild)
    {
        if (!_playAnimations || _animationPrefab == null)
            return;
        var cells = ReelManagerView.instance.OrNull()?.GetSymbols(wild._row, includeExtra: false);
        // The view may have no reels yet, or fewer visible cells than the place asks for; then the
        // label is left out.
        if (cells == null || wild._col >= cells.Length)
            return;
        var node = _animationPrefab.Spawn(_slotMachine.Node);
        node.Position = Reels3dCamera.ToUi(cells[wild._col]._symbolRoot!.Position) + new Vector3(0, 0, -300);
        if (node.Get<WildsMultiplierAnimation>() is not { } label)
            return;
        label.AnimateX(wild._multiplier, modifyPosition: true);
        _instances.Add(label);
    }

    private void OnResetForSpin()
    {
        foreach (var label in _instances)
            if (label.Exists())
                label.Node.Destroy();
        _instances.Clear();
    }
}
