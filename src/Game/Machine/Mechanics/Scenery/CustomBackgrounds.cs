/*
 * Builds up to two trees of pictures under the machine's node at creation, one for usual play and
 * one for free spins, and from then on only switches which is active. One flag picks the pair of
 * part lists that both are built from. The start of free spins brings in the second tree, and the
 * event before their summary brings back the first.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Builds a machine's background from pictures, and swaps it for another while free spins last.</summary>
public sealed class CustomBackgrounds : Component
{
    public BackgroundPart[] _bgSimple = [], _bgSimpleFreeSpins = [], _bgCompound = [], _bgCompoundFreeSpins = [];
    public bool _useCompoundBackground;
    public Vector3 _scale = Vector3.One;

    private SlotMachine _slotMachine = null!;
    private Node? _background, _fsBackground;

    /// <summary>One picture of a background; later ones lie in front.</summary>
    public sealed class BackgroundPart
    {
        public Sprite? _spriteU;
        public Vector3 _position;
        public Vector3 _scale = Vector3.One;
    }

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _slotMachine.OnStartFreeSpins += OnStartFreeSpins;
        _slotMachine.OnBeforeFreeSpinsSummary += OnBeforeFreeSpinsSummary;
        var usual = _useCompoundBackground ? _bgCompound : _bgSimple;
        var free = _useCompoundBackground ? _bgCompoundFreeSpins : _bgSimpleFreeSpins;
        _background = Create("bg", usual);
        // Stays null if the chosen list is empty; a compound setup doesn't fall back on the simple
        // list.
        _fsBackground = free.Length > 0 ? Create("fs_bg", free) : null;
        // Create leaves both trees as active as new nodes are, so this picks the one to be seen
        // first.
        Show(freeSpins: false);
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnStartFreeSpins -= OnStartFreeSpins;
        _slotMachine.OnBeforeFreeSpinsSummary -= OnBeforeFreeSpinsSummary;
        // The trees hang on the machine's node, not on this component's, so they are taken down by
        // hand.
        _background.OrNull()?.Destroy();
        _fsBackground.OrNull()?.Destroy();
    }

    private Node Create(string name, BackgroundPart[] parts)
    {
        // Takes its depth from the reels' holder, which must exist by now. Parts are placed within
        // this node, so _scale also stretches their distances: at a scale of 2, a part at x = 3
        // lies 6 from the middle.
        var background = new Node(name, _slotMachine.Node)
        {
            LocalPosition = new Vector3(0, 0, _slotMachine._reelsHolder!.LocalPosition.Z),
            LocalScale = _scale,
        };
        for (var i = 0; i < parts.Length; i++)
        {
            var part = new Node("p" + i, background)
            {
                LocalPosition = parts[i]._position,
                LocalScale = parts[i]._scale,
            };
            if (parts[i]._spriteU is { } sprite)
                part.Add<Picture>().Sprite = sprite;
        }
        // Comes after the loop, when the parts are in the tree and can get the layer too.
        background.SetLayerInTree(Engine.Layers.Index("ReelsUnderlay"));
        return background;
    }

    private void OnStartFreeSpins(int count) => Show(freeSpins: true);

    private void OnBeforeFreeSpinsSummary(double payout) => Show(freeSpins: false);

    private void Show(bool freeSpins)
    {
        // Without a second tree the usual one must stay on, or free spins would have no
        // background.
        if (_fsBackground != null)
        {
            _fsBackground.Active = freeSpins;
            _background!.Active = !freeSpins;
        }
    }
}
