using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One cell of a reel.</summary>
public abstract partial class ReelSymbol : Component
{
    /// <summary>Shows the symbol. It lies below the cell, so that hiding it doesn't end the cell's routines.</summary>
    public Node? _symbolRoot;

    protected bool _ignoreAnimation;
    private Vector3 _originalPos;
    private Node? _originalParent;

    /// <summary>The cell's index on its reel's ring, from the top.</summary>
    public int _SymbolId { get; private set; }

    /// <summary>The cell's index counted from the window's upper row; below 0 it is above the window.</summary>
    public int _SymbolVisibleId { get; private set; }

    public int _ReelId { get; private set; }
    public float _SymbolWidth { get; private set; }
    public float _SymbolHeight { get; private set; }

    /// <summary>The piece of a tall symbol that the cell is, from the bottom, or -1.</summary>
    public int _TallPos { get; protected set; } = -1;
    public int _TallSymbolHeight { get; protected set; }

    /// <summary>The cell that carries the art of the tall symbol that this one belongs to.</summary>
    public ReelSymbol2D? _AttachedTallSymbolOwner { get; protected set; }

    /// <summary>The tall symbol's art, on the cell that carries it; null on its other cells.</summary>
    public SymbolAnimation? _AttachedTallSymbol { get; protected set; }

    /// <summary>Tells the masks in the cell's art from those of its neighbours.</summary>
    public int _UniqueMaskId { get; protected set; }
    public SymbolValue _SymbolValue { get; protected set; }
    public SymbolSpriteData? _SpriteData { get; private set; }

    /// <summary>
    /// Where the symbol is in the world. On a round reel <paramref name="includeOffset"/> gives the cell's own place,
    /// without the shift of its art in a stack.
    /// </summary>
    public virtual Vector3 GetPosition(bool includeOffset) => _symbolRoot!.Position;

    /// <summary>Hangs the cell on its reel.</summary>
    public virtual void Init(int reelId, Node parent, float width, float height)
    {
        _ReelId = reelId;
        _SymbolWidth = width;
        _SymbolHeight = height;
        Node.SetParent(parent, keepWorldPlace: false);
        Node.SetLayerInTree(Layers.symbolsLayerMask);
    }

    /// <summary>The cell has moved on along the ring.</summary>
    public void UpdateSymbolIds(int symbolId, int symbolVisibleId)
    {
        _SymbolId = symbolId;
        _SymbolVisibleId = symbolVisibleId;
    }

    /// <summary>Takes on the light of a spin's effect; only the cells of drums have a lamp for it.</summary>
    public virtual void SetVfx(ReelSpinVFXConfiguration vfxConfig)
    {
    }

    /// <summary>Shows another symbol.</summary>
    public virtual void SetSpriteData(SymbolSpriteData? data, ReelSpinVFXConfiguration? vfxConfig)
    {
        _SpriteData = data;
        _SymbolValue = data?._symbolValue ?? SymbolValue.None;
    }

    /// <summary>Lets go of the symbol before the cell enters again.</summary>
    public virtual void ClearData()
    {
        _SpriteData = null;
        _TallPos = -1;
        _TallSymbolHeight = 0;
        _ignoreAnimation = false;
    }

    public void ShowSymbol() => _symbolRoot!.Active = true;
    public void HideSymbol() => _symbolRoot!.Active = false;

    /// <summary>Keeps this symbol still even when it wins.</summary>
    public void SetIgnoreAnimation(bool value) => _ignoreAnimation = value;
    public bool SymbolDataValueEquals(SymbolValue value) => _SpriteData?._symbolValue == value;

    /// <summary>Plays one pulse of the symbol's win.</summary>
    public virtual void PlaySymbolAnim(SymbolHighlight? symbolHighlight, PaylineController.PaylineAnimationState? state)
    {
        if (Node.ActiveInTree && !_ignoreAnimation)
            PlayCustomAnimation(OffScreenCameras.AnimationSource.Normal, state, customAnim: null, animTime: 0);
    }

    /// <summary>The reel has come to rest, with this cell in the window or not.</summary>
    public virtual void OnSymbolStopped(bool visible)
    {
    }

    /// <summary>Grows the symbol over its reel from that visible row.</summary>
    public virtual void PlayExpandableSymbolAnim(int expSymbolPos, float animTime)
    {
    }

    /// <summary>Sets the theme's own sparkle on the cell after a while.</summary>
    public void PaylineHighlight(float delay) => StartRoutine(PaylineHighlightCor(delay));

    private IEnumerator PaylineHighlightCor(float delay)
    {
        yield return Wait.Seconds(delay);
        if (SlotMachine.instance.OrNull()?._themeConfig?._fxPaylinePrefab is { } sparkle)
            sparkle.Spawn().Position = Node.Position;
    }

    /// <summary>Lifts the cell out of its reel, and out of the reel's mask, to another place of the screen.</summary>
    public void MoveToPosition(float zMod, Vector3 finalPos, float duration, Action? callback, string newLayer)
    {
        if (newLayer != "")
            Node.SetLayerInTree(Engine.Layers.Index(newLayer));
        _originalPos = Node.LocalPosition;
        _originalParent = Node.Parent;
        Node.SetParent(Node.GetAbove<ReelController>()?.Node);
        Node.Position += new Vector3(0, 0, zMod);
        Node.MoveTo(finalPos with { Z = Node.Position.Z }, duration).OnDone(() => callback?.Invoke());
    }

    /// <summary>Puts a lifted cell back into its reel.</summary>
    public void RestorePosition(bool animated, float duration, string newLayer)
    {
        if (!animated)
        {
            PutBack();
            return;
        }
        Node.ScaleTo(1, duration);
        Node.MoveTo(_originalParent!.ToWorld(_originalPos), duration).OnDone(PutBack);

        void PutBack()
        {
            if (newLayer != "")
                Node.SetLayerInTree(Engine.Layers.Index(newLayer));
            Node.SetParent(_originalParent);
            Node.LocalPosition = _originalPos;
            Node.LocalScale = Vector3.One;
        }
    }
}
