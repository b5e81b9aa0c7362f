using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps a material on what its node draws, whoever else sets one.</summary>
public class OverrideMaterial : Component
{
    public Material? _newMaterial;

    /// <summary>A material for each renderer, as far as they go; used without a <see cref="_newMaterial"/>.</summary>
    public Material?[] _newMaterials = [];

    private List<Renderer>? _renderers;

    protected virtual List<Renderer> FindRenderers() => Get<Renderer>() is { } own ? [own] : [];

    protected override void OnLateUpdate()
    {
        _renderers ??= FindRenderers();
        var count = _renderers.Count;
        if (_newMaterial == null)
            count = Math.Min(count, _newMaterials.Length);
        for (var i = 0; i < count; i++)
            _renderers[i].Material = _newMaterial ?? _newMaterials[i];
    }
}
