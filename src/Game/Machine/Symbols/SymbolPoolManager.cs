using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The pools of the loaded machine, one for each template of a symbol.</summary>
public static class SymbolPoolManager
{
    private const int _initialPoolSize = 1;

    private static List<SymbolPool> _pools = [];
    private static Node? _poolRoot;

    public static bool _ready { get; private set; }

    /// <summary>Begins anew with the art that a theme needs first.</summary>
    public static void CreatePools(SlotMachineThemeConfig themeConfig)
    {
        DestroyPools();
        if (!_poolRoot.Exists())
            _poolRoot = new Node("Symbol Pool");
        foreach (var symbol in themeConfig._symbols)
        {
            Template?[] templates =
            [
                symbol._symbolAnimation, symbol._symbolStatic, symbol._expandingSymbolAnimation,
                symbol._replacementStaticSymbolAnimation, .. symbol._dynamicHeightStaticSymbols,
            ];
            foreach (var template in templates)
                if (template != null)
                    GetOrCreatePool(template, _initialPoolSize);
        }
        _ready = true;
    }

    /// <summary>Destroys all art of the machine that is being left.</summary>
    public static void DestroyPools()
    {
        if (_pools.Count == 0)
            return;
        _ready = false;
        foreach (var pool in _pools)
            pool.DestroyPool();
        _pools.Clear();
        Logger.LogDetail("SymbolPoolManager.DestroyPools: done!");
    }

    /// <summary>A template's pool, if it has one yet.</summary>
    public static SymbolPool? GetPool(Template template)
    {
        foreach (var pool in _pools)
            if (pool._template == template)
                return pool;
        return null;
    }

    public static SymbolPool GetOrCreatePool(Template template, int initialPoolSize)
    {
        if (GetPool(template) is { } known)
            return known;
        var pool = new SymbolPool(_pools.Count);
        pool.CreatePool(template, initialPoolSize);
        _pools.Add(pool);
        return pool;
    }

    /// <summary>Art for a cell.</summary>
    public static SymbolAnimation GetFromPool(Template template) => GetOrCreatePool(template, 0).GetFromPool();

    /// <summary>Takes art back from a cell.</summary>
    public static void ReturnToPool(SymbolAnimation symbolAnimation)
    {
        // A cell may be cleared while its machine is being left, when the pools have gone already.
        if (symbolAnimation._poolIndex >= _pools.Count)
            return;
        _pools[symbolAnimation._poolIndex].ReturnToPool(symbolAnimation);
        symbolAnimation.Node.SetParent(_poolRoot, keepWorldPlace: false);
        symbolAnimation.Node.Name = "static-animation in pool";
    }
}
