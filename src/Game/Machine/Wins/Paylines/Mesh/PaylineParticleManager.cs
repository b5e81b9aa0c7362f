using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps the runners of paylines and sends them on their way.</summary>
public sealed class PaylineParticleManager : Component
{
    private const int RUNNERS = 10;

    public Template _prefab = null!;

    /// <summary>With any colours it shows off by itself: one runner after the other, along lines of chance.</summary>
    public Color[] _colors = [];

    private readonly Queue<PaylineParticle> _pool = [];
    private int _lastColor = -1;

    /// <summary>Sends a runner along a line, unless all are out.</summary>
    public void Run(PaylineSymbolPositions payline, Color color)
    {
        if (payline._positions.Length > 1)
            GetParticle()?.PlayParticle(payline, null, StoreParticle, 1, color);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < RUNNERS; i++)
            _pool.Enqueue(_prefab.Spawn(Node).Get<PaylineParticle>()!);
    }

    protected override void OnUpdate()
    {
        if (_colors.Length > 0 && _pool.Count == RUNNERS)
            Test();
    }

    private void Test() =>
        Run(new([.. Enumerable.Range(0, SlotMachineModel.MAX_REELS).Select(_ => Dice.Shared.Next(3))]),
            _colors[++_lastColor % _colors.Length]);

    private PaylineParticle? GetParticle() => _pool.TryDequeue(out var runner) ? runner : null;

    private void StoreParticle(PaylineParticle runner) => _pool.Enqueue(runner);
}
