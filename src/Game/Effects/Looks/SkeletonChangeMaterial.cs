using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps materials on all parts of a figure, counted in the order of its tree.</summary>
public sealed class SkeletonChangeMaterial : OverrideMaterial
{
    protected override List<Renderer> FindRenderers() => Node.GetAllBelow<Renderer>(includeHidden: true);
}
