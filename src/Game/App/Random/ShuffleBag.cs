namespace Quillmarsh.Game;

/// <summary>Hands out its entries in random order, each as often as its weight, before it starts anew.</summary>
public sealed class ShuffleBag<T>
{
    private readonly Func<MersenneTwister> _generator;
    private readonly List<T> _entries = [];
    private int _left;

    /// <summary>The generator is asked for at every draw, so a reseeded one is used at once.</summary>
    public ShuffleBag(Func<MersenneTwister> generator) => _generator = generator;

    /// <summary>How many draws make one full round.</summary>
    public int Count => _entries.Count;

    /// <summary>Puts an item in as many times as its weight and fills the bag up.</summary>
    public void Add(T item, int weight = 1)
    {
        for (int i = 0; i < weight; i++)
            _entries.Add(item);
        _left = _entries.Count;
    }

    /// <summary>Empties the bag for other entries.</summary>
    public void Clear()
    {
        _entries.Clear();
        _left = 0;
    }

    /// <summary>Draws one of the entries that are left; the last one refills the bag.</summary>
    public T Next()
    {
        if (_entries.Count == 0)
            throw new InvalidOperationException("The bag is empty.");
        if (_left <= 1)
        {
            _left = _entries.Count;
            return _entries[0];
        }
        int drawn = _generator().Range(0, _left);
        _left--;
        (_entries[drawn], _entries[_left]) = (_entries[_left], _entries[drawn]);
        return _entries[_left];
    }
}
