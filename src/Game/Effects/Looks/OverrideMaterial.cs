using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps a material on what its node draws, whoever else sets one.</summary>
public sealed class OverrideMaterial : Component
{
    public Material? _newMaterial;

    protected override void OnLateUpdate()
    {
        if (_newMaterial != null)
            Get<Renderer>()?.Material = _newMaterial;
    }
}
