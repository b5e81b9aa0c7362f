using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A list of any length for the price of a few rows: those that scroll far out of sight come back with other entries.
/// </summary>
public abstract class ScrollableAreaWithPool<TRow, TItem> : ScrollView
    where TRow : ScrollableAreaPoolItem<TItem>
    where TItem : ScrollableAreaItem
{
    public Template _poolItemPrefab = null!;
    public int _poolSize = 50;

    /// <summary>The first row's place, from the content's upper left corner.</summary>
    public Vector2 _startingPosition;

    /// <summary>
    /// The rows stand at equal distances. When false, a derived list places them and gives the length, and only as many
    /// entries show as there are rows.
    /// </summary>
    public bool _isDeltaStatic = true;

    /// <summary>The way from row to row: negative downwards, positive to the right.</summary>
    public float _deltaBetweenItems;

    // The entry at an index is always shown by the row at that index modulo _poolSize.
    private readonly List<TRow> _pool = [];
    private readonly List<TItem> _items = [];
    private readonly HashSet<TItem> _known = [];

    public bool HasItems => _items.Count > 0;

    /// <summary>How far the view is from the list's beginning.</summary>
    public float _scrollPosition => (Vertical ? 1 - Position.Y : Position.X) * Room;

    private float Pitch => Math.Abs(_deltaBetweenItems);
    private float VisibleLength => Vertical ? Node.Box!.Height : Node.Box!.Width;
    private float Room => Math.Max(0, CalculateContentLength() - VisibleLength);

    public List<TItem> GetItems() => [.. _items];

    /// <summary>Appends an entry and answers its row; null when it has none yet, or is listed already.</summary>
    public TRow? AddItem(TItem item)
    {
        if (!_known.Add(item))
            return null;
        _items.Add(item);
        if (_pool.Count < Math.Min(_poolSize, _items.Count))
            _pool.Add(_poolItemPrefab.Spawn(Content).Get<TRow>()!);
        Resize();
        return item._poolItem as TRow;
    }

    /// <summary>Empties the list and keeps the rows.</summary>
    public void Clear()
    {
        _items.Clear();
        _known.Clear();
        _pool.ForEach(row => row._data = null);
        Resize();
        ScrollTo(0);
    }

    /// <summary>Jumps to a place, given as the way from the list's beginning.</summary>
    public void ScrollTo(float pos)
    {
        var share = Room > 0 ? Math.Clamp(pos / Room, 0, 1) : 0;
        Position = Vertical ? new Vector2(0, 1 - share) : new Vector2(share, 1);
        Recycle();
    }

    /// <summary>Glides to a place, given as the way from the list's beginning.</summary>
    public void ScrollTo(float pos, float duration, Action? cb) =>
        Tweens.Number(this, _scrollPosition, Math.Clamp(pos, 0, Room), duration, ScrollTo).Ease(Ease.Linear)
            .OnDone(() => cb?.Invoke());

    protected override void OnCreated()
    {
        base.OnCreated();
        Scrolled += _ => Recycle();
    }

    /// <summary>The place of an entry's row, from the content's upper left corner.</summary>
    protected virtual Vector2 PositionAtIndex(int index)
    {
        if (!_isDeltaStatic)
            return Vector2.Zero;
        var direction = Vertical ? Vector2.UnitY : Vector2.UnitX;
        return _startingPosition + direction * _deltaBetweenItems * index;
    }

    /// <summary>The room that all entries take along the list.</summary>
    protected virtual float CalculateContentLength() => _isDeltaStatic ? Pitch * _items.Count : 0;

    private void Resize()
    {
        var size = Node.Box!.Size;
        var length = CalculateContentLength();
        Content!.Box!.Size = Vertical ? size with { Y = length } : size with { X = length };
        Recycle();
    }

    private void Recycle()
    {
        var first = 0;
        if (_isDeltaStatic)
        {
            // Half of the rows that the view has no room for lie before it.
            var rowsBefore = (_poolSize - VisibleLength / Pitch) / 2;
            var last = Math.Max(0, _items.Count - _poolSize);
            first = Math.Clamp((int)(_scrollPosition / Pitch - rowsBefore), 0, last);
        }
        for (var index = first; index < Math.Min(_items.Count, first + _poolSize); index++)
        {
            var row = _pool[index % _poolSize];
            if (row._data == _items[index])
                continue;
            row._data = _items[index];
            row.Node.LocalPosition = new Vector3(PositionAtIndex(index), 0);
        }
    }
}
