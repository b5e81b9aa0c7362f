using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSymbol2D
{
    private CometController? _comet;

    /// <summary>Gives symbols that matter a tail of light while they fly by.</summary>
    public void CreateComet(SymbolSpriteData? data)
    {
        var theme = SlotMachine.instance.OrNull()?._themeConfig;
        if (data == null || theme?._fxBonusSymbolPrefab is not { } template || !theme.IsFlyBySymbol(data._symbolValue))
            return;
        var comet = template.Spawn(_symbolRoot);
        comet.LocalPosition = Vector3.Zero;
        _comet = comet.Get<CometController>();
        _comet?.Animate(3);
    }

    /// <summary>Lets the symbol's comet burst, if it has one.</summary>
    public void CometExplode()
    {
        if (_comet.Exists())
            _comet.Explode();
    }

    private void DestroyComet()
    {
        _comet.OrNull()?.Node.Destroy();
        _comet = null;
    }
}
