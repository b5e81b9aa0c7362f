using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps a material on what its node draws, whoever else sets one.</summary>
public class OverrideMaterial : Component
{
    public Material? _newMaterial;

    /// <summary>Without the one for all: one for each renderer, as far as they go.</summary>
    public Material?[] _newMaterials = [];

    private List<Renderer>? _renderers;

    protected virtual List<Renderer> FindRenderers() => Get<Renderer>() is { } own ? [own] : [];

    protected override void OnLateUpdate()
    {
        _renderers ??= FindRenderers();
        for (var i = 0; i < _renderers.Count && (_newMaterial != null || i < _newMaterials.Length); i++)
            _renderers[i].Material = _newMaterial ?? _newMaterials[i];
    }
}
