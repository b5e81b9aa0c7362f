using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Puts what its node draws on a sorting layer when it starts.</summary>
public sealed class SortingLayerModif : Component
{
    public string sortingLayerName = "Default";
    public int sortingOrder;

    protected override void OnStart()
    {
        if (Get<Renderer>() is { } renderer)
        {
            renderer.SortingLayer = sortingLayerName;
            renderer.Order = sortingOrder;
        }
    }
}
