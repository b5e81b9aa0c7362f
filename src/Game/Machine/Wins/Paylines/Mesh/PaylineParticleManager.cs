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
            GetParticle()?.PlayParticle(payline, done: null, StoreParticle, runs: 1, color);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < RUNNERS; i++)
            _pool.Enqueue(_prefab.Spawn(Node).Get<PaylineParticle>()!);
    }

    protected override void OnUpdate()
    {
        if (_colors.Length > 0 && _pool.Count == RUNNERS)
            ShowOff();
    }

    private void ShowOff()
    {
        var rows = new int[SlotMachineModel.MAX_REELS];
        for (var reel = 0; reel < rows.Length; reel++)
            rows[reel] = Dice.Shared.Next(3);
        _lastColor = (_lastColor + 1) % _colors.Length;
        Run(new PaylineSymbolPositions(rows), _colors[_lastColor]);
    }

    private PaylineParticle? GetParticle() => _pool.TryDequeue(out var runner) ? runner : null;

    private void StoreParticle(PaylineParticle runner) => _pool.Enqueue(runner);
}
