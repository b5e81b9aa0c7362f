namespace Quillmarsh.Engine;

/// <summary>A component that has a say in the order of drawing.</summary>
public abstract class Sorted : Component
{
    private string _sortingLayer = "Default";
    private int _order;

    /// <summary>
    /// The sheet it lies on (see <see cref="SortingLayers"/>), unless a <see cref="SortGroup"/> above says otherwise.
    /// </summary>
    public string SortingLayer
    {
        get => _sortingLayer;
        set
        {
            _sortingLayer = value;
            World.OrderChanged();
        }
    }

    /// <summary>On one sheet the higher order lies in front; then the smaller z, then the later node.</summary>
    public int Order
    {
        get => _order;
        set
        {
            _order = value;
            World.OrderChanged();
        }
    }
}
