namespace Quillmarsh.Game;

/// <summary>Hands out its entries in random order, each as often as its weight, before it starts anew.</summary>
public sealed class ShuffleBag<T>
{
    private readonly Func<MersenneTwister> _generator;
    private readonly List<T> _entries = [];
    private readonly List<(int Place, int Left)> _draws = [];
    private (int Spin, int Board) _purpose;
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
        _draws.Clear();
    }

    /// <summary>Empties the bag for other entries.</summary>
    public void Clear()
    {
        _entries.Clear();
        _draws.Clear();
        _left = 0;
    }

    /// <summary>Draws one of the entries that are left; the last one refills the bag.</summary>
    public T Next()
    {
        if (_entries.Count == 0)
            throw new InvalidOperationException("The bag is empty.");
        var generator = _generator();
        if (generator.Purpose != _purpose)
            PrepareFor(generator.Purpose);
        int drawn = _left > 1 ? generator.Range(0, _left) : 0;
        if (_purpose.Board > 0)
            _draws.Add((drawn, _left));
        _left--;
        Swap(drawn, _left);
        T entry = _entries[_left];
        if (_left == 0)
            _left = _entries.Count;
        return entry;
    }

    // Only the last board that is drawn for a spin is played, so what others took comes back.
    private void PrepareFor((int Spin, int Board) purpose)
    {
        if (purpose.Spin == _purpose.Spin)
            for (int i = _draws.Count - 1; i >= 0; i--)
            {
                var draw = _draws[i];
                _left = draw.Left;
                Swap(draw.Place, _left - 1);
            }
        _draws.Clear();
        _purpose = purpose;
    }

    private void Swap(int a, int b)
    {
        var entry = _entries[a];
        _entries[a] = _entries[b];
        _entries[b] = entry;
    }
}
