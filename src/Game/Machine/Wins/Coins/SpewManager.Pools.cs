/*
 * Builds the three stocks of reusable coins, stars and tournament symbols once, when the manager
 * is created. A flight takes its coin from the front of a queue and puts it back after landing, so
 * the stock limits how many fly at once. MoveCoin dequeues without a check, so its callers must
 * first see that the pool is not empty.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    public Template? _coinPrefab;
    public Template? _starPrefab;
    public Template? _tournamentSymbolPrefab;
    /// <summary>
    /// Also scales tournament flights: with 50, SpewTournamentPoints at an amount of 0.5 sends 25
    /// symbols.
    /// </summary>
    public int _coins = 50;
    public int _stars = 24;
    public int _tournamentSymbols = 12;

    /// <summary>Holds the coins, and sends them when a caller names no place.</summary>
    public Node? _coinParent;

    private readonly Queue<TreasureCoin> _coinQueue = [];
    private readonly Queue<TreasureCoin> _starQueue = [];
    private readonly Queue<TreasureCoin> _tournamentSymbolQueue = [];

    private void FillPools()
    {
        _coinParent ??= Node;
        Fill(_coinQueue, _coinPrefab, _coins);
        Fill(_starQueue, _starPrefab, _stars);
        Fill(_tournamentSymbolQueue, _tournamentSymbolPrefab, _tournamentSymbols);
        // Missing settings count as coin animations being on, so the art stays visible.
        if (GameSettings.instance?._animationSettings._hasCoinAnimations != false)
            return;
        // They still fly and count, unseen.
        foreach (var coin in _coinQueue)
            foreach (var art in coin.Node.GetAllBelow<Renderer>(includeHidden: true))
                art.Enabled = false;
    }

    private void Fill(Queue<TreasureCoin> pool, Template? template, int count)
    {
        for (var i = 0; template != null && i < count; i++)
        {
            var made = template.Spawn(_coinParent);
            made.LocalPosition = Vector3.Zero;
            if (made.Get<TreasureCoin>() is { } coin)
                pool.Enqueue(coin);
        }
    }

    private Queue<TreasureCoin> PoolOf(TreasureCoin.Type type) => type switch
    {
        TreasureCoin.Type.Star => _starQueue,
        TreasureCoin.Type.Tournament => _tournamentSymbolQueue,
        _ => _coinQueue,
    };
}
