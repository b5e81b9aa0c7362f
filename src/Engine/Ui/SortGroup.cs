namespace Quillmarsh.Engine;

/// <summary>Puts all renderers below its node on one sheet, moved by an order; the innermost one counts.</summary>
public sealed class SortGroup : Component
{
    private string _sortingLayer = "Default";
    private int _order;

    public string SortingLayer
    {
        get => _sortingLayer;
        set
        {
            _sortingLayer = value;
            World.OrderChanged();
        }
    }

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
