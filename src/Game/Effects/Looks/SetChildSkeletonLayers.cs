using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Puts all pictures of a figure on one sorting layer, a frame after its start, when they all exist.</summary>
public sealed class SetChildSkeletonLayers : Component
{
    /// <summary>"FSW" is the layer of the full-screen windows.</summary>
    public string _sortingLayerName = "FSW";
    public int _sortingOrder;

    protected override void OnStart() => StartRoutine(SetLayers());

    private IEnumerator SetLayers()
    {
        yield return null;
        foreach (var picture in Node.GetAllBelow<Picture>())
        {
            picture.SortingLayer = _sortingLayerName;
            picture.Order = _sortingOrder;
        }
    }
}
