using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The art of one template, kept for the next cell that shows it. What came back first goes out first.
/// </summary>
public sealed class SymbolPool(int index)
{
    private readonly Queue<SymbolAnimation> _pool = [];
    private readonly List<SymbolAnimation> _poolAll = [];

    public Template? _template { get; private set; }

    /// <summary>Makes the first copies.</summary>
    public void CreatePool(Template template, int initialPoolSize)
    {
        _template = template;
        for (var i = 0; i < initialPoolSize; i++)
        {
            var art = Make();
            art.Node.Active = false;
            _pool.Enqueue(art);
        }
    }

    /// <summary>A waiting copy, or a new one.</summary>
    public SymbolAnimation GetFromPool()
    {
        if (!_pool.TryDequeue(out var art))
            return Make();
        art.Node.Active = true;
        return art;
    }

    /// <summary>Hides a copy until it is needed again.</summary>
    public void ReturnToPool(SymbolAnimation symbolAnimation)
    {
        // Every copy is back already.
        if (_pool.Count == _poolAll.Count)
        {
            Logger.LogErrorFormat("SymbolPool.ReturnToPool: invalid operation; head and tail are equal! {0}", this);
            return;
        }
        symbolAnimation.Node.Active = false;
        _pool.Enqueue(symbolAnimation);
    }

    /// <summary>Destroys every copy, also those on the reels.</summary>
    public void DestroyPool()
    {
        foreach (var art in _poolAll)
            art.OrNull()?.Node.Destroy();
        _poolAll.Clear();
        _pool.Clear();
    }

    public override string ToString() => $"symbol({_template?.Name}) size({_pool.Count} / {_poolAll.Count})";

    private SymbolAnimation Make()
    {
        var art = _template!.Spawn().Get<SymbolAnimation>()
            ?? throw new InvalidOperationException($"{_template.Name} has no {nameof(SymbolAnimation)}");
        art._poolIndex = index;
        _poolAll.Add(art);
        return art;
    }
}
