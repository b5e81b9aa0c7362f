using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSymbol2D
{
    private SymbolAnimation? _expandingSymbolAnimation;
    private bool _isExpanded;

    // The expansion came from another cell and only shows here.
    private bool _dummyExpand;

    /// <summary>Grows the symbol over its reel from this cell, which is at that visible row.</summary>
    public override void PlayExpandableSymbolAnim(int expSymbolPos, float animTime)
    {
        // The symbol grows around row 1, the middle of three.
        var yOffset = _SymbolHeight * (expSymbolPos - 1);
        if (_SpriteData?._expandingSymbolAnimation is { } template)
        {
            Hold(template.Spawn().Get<SymbolAnimation>()!);
            _expandingSymbolAnimation!.Node.LocalPosition = new Vector3(0, yOffset, -300);
        }
        _animationHolder.LocalScale = new Vector3(1, 0.1f, 1);
        _animationHolder.LocalPosition = _animationHolder.LocalPosition with { Y = 0 };
        _animationHolder.ScaleTo(1, animTime);

        if (SlotMachine.instance.OrNull()?._themeConfig?._fxExpandPrefab is not { } effect)
            return;
        var burst = effect.Spawn();
        burst.Position = _animationHolder.Position with { Z = -80 };
        burst.Get<ExpandController>()?.Animate(animTime, yOffset);
        burst.Destroy(2);
    }

    /// <summary>Shows an expansion that began in another cell.</summary>
    public void SetExpandAnimation(SymbolAnimation anim, SymbolValue newValue)
    {
        Hold(anim);
        _dummyExpand = true;
        _SymbolValue = newValue;
    }

    /// <summary>Hides the cell's own art, which must not look out behind an expansion from another cell.</summary>
    public void HideBehindExpansion() => _symbolAnimation.OrNull()?.Node.Active = !_dummyExpand;

    /// <summary>Takes an expansion away.</summary>
    public void HideExpandingAnim()
    {
        if (_isExpanded)
            _expandingSymbolAnimation.OrNull()?.Node.Destroy();
        _expandingSymbolAnimation = null;
        _isExpanded = false;
        _dummyExpand = false;
    }

    private void Hold(SymbolAnimation anim)
    {
        _expandingSymbolAnimation = anim;
        anim.SetMaskId(_UniqueMaskId);
        anim.Node.SetLayerInTree(Layers.symbolsLayerMask);
        anim.Node.SetParent(_animationHolder, keepWorldPlace: false);
        _isExpanded = true;
    }
}
