using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// A cell keeps one comet for all the symbols that pass through it.
public sealed partial class ReelSymbol2D
{
    private CometController? _comet;

    /// <summary>Gives symbols that matter a tail of light while they fly by.</summary>
    public void CreateComet(SymbolSpriteData? data)
    {
        var theme = SlotMachine.instance.OrNull()?._themeConfig;
        if (data == null || theme?._fxBonusSymbolPrefab is not { } template)
            return;
        _comet ??= template.Spawn(_symbolRoot).Get<CometController>();
        if (_comet == null)
            return;
        _comet.Node.Active = theme.IsFlyBySymbol(data._symbolValue);
        if (_comet.Node.Active)
            _comet.Animate(animationTime: 3);
    }

    /// <summary>Lets the symbol's comet burst, if it has one.</summary>
    public void CometExplode()
    {
        if (_comet?.Node.Active == true)
            _comet.Explode();
    }

    private void HideComet() => _comet.OrNull()?.Node.Active = false;
}
