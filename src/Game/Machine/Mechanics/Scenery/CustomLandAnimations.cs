using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Lets the symbol of <see cref="CustomSymbolFreeSpins"/> play its landing animation only where it has won them, and a
/// tall one only once.
/// </summary>
public sealed class CustomLandAnimations : Component
{
    private SymbolLandAnimation? _landAnimation;
    private CustomSymbolFreeSpins? _rule;

    protected override void OnCreated()
    {
        // Only a theme with landing animations of its own has any to hold back.
        if (Get<SymbolLandAnimationContainer>() == null)
            return;
        _rule = SlotMachineModel.Current?.GetCustomMechanics<CustomSymbolFreeSpins>();
        _landAnimation = SymbolLandAnimation.instance;
        _landAnimation?.ShouldPlayAnimationForSymbol += ShouldPlayAnimationForSymbol;
        _landAnimation?.OnAnimationCreated += OnAnimationCreated;
    }

    protected override void OnDestroyed()
    {
        _landAnimation?.ShouldPlayAnimationForSymbol -= ShouldPlayAnimationForSymbol;
        _landAnimation?.OnAnimationCreated -= OnAnimationCreated;
    }

    private bool ShouldPlayAnimationForSymbol(int reel, int row)
    {
        var cell = ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)![row];
        if (_rule == null || cell._SymbolValue != _rule._symbol)
            return true;
        return _rule._triggered && _rule.ContainsSymbol(reel, row) && cell._TallPos == 0;
    }

    private void OnAnimationCreated(SymbolLandAnimator animator, ReelSymbol symbol)
    {
        if (symbol._AttachedTallSymbol.OrNull() is { } tall)
            animator.Get<MaskedAnimation>()?.SetMaskId(tall._maskId);
    }
}
