using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The rings are apple slices: they spring from what has won, and the runner gathers them.
public sealed partial class RunningAnimationController
{
    private const float DiveTime = 0.5f;

    /// <summary>Rings that come closer together than these seconds make one sound.</summary>
    private const double SameBite = 0.07;

    /// <summary>After a pause of more seconds than these the notes begin anew.</summary>
    private const double SameMeal = 1;

    public Template? _ringPrefab;
    public Node? _ringParent;
    public Particles[] _effectsCollect = [];

    /// <summary>The notes that rings in a row play, one after the other.</summary>
    public SoundClip[] _collectSounds = [];

    private readonly List<ReelSymbol> _usedSymbols = [];
    private double _lastBite;
    private int _bites;

    /// <summary>Throws up several rings, each a random way between the ranges; the callback comes for each.</summary>
    public void ExplodeRingsToRunner(
        Vector3 startPos, int numRings, float lowRange, float highRange, Action? onComplete)
    {
        float Draw() => Between(lowRange, highRange);
        for (var i = 0; i < numRings; i++)
            ExplodeRingToRunner(startPos, new Vector3(Draw(), Draw(), Draw()), onComplete);
    }

    /// <summary>
    /// Throws up one ring at random, up to <paramref name="dirMod"/> on each axis; then it dives to the runner.
    /// </summary>
    public void ExplodeRingToRunner(Vector3 startPos, Vector3 dirMod, Action? onComplete)
    {
        var ring = _ringPrefab!.Spawn(_ringParent);
        ring.Position = startPos;
        var controller = ring.Get<RingController>()!;
        controller.Init(this, _runnerRoot.Position.X);
        var way = RandomDirection();
        var burst = startPos + dirMod * (way with { Y = Math.Abs(way.Y) });
        ring.MoveTo(burst, Between(0.2f, 0.52f)).Ease(Ease.OutCirc).OnDone(Dive);

        void Dive() => Tweens.Number(ring, 0f, 1f, DiveTime, MoveToRunner).Ease(Ease.InCirc).OnDone(Land);

        void MoveToRunner(float t) => ring.Position = Vector3.Lerp(burst, _runnerRoot.Position, t);

        void Land()
        {
            // It finds out there that it has reached the runner, and is collected.
            _onGroundMoved += controller.OnGroundMove;
            onComplete.Raise();
        }
    }

    /// <summary>A ring has reached the runner.</summary>
    internal void CollectRing()
    {
        foreach (var particles in _effectsCollect)
        {
            particles.Clear();
            particles.Play();
        }
        if (Time.Now - _lastBite < SameBite || _collectSounds.Length == 0)
            return;
        _bites = Time.Now - _lastBite < SameMeal ? _bites + 1 : 0;
        _lastBite = Time.Now;
        _collectSounds[Math.Min(_bites, _collectSounds.Length - 1)].Play();
    }

    private void BurstRings(PaylineSymbolPositions payline, PaylineController.PaylineAnimationState state, int index)
    {
        if (state._phase != PaylineController.Phase.All)
            return;
        if (index == 0)
            _usedSymbols.Clear();
        for (var i = 0; i < payline._paylineResult?._count; i++)
        {
            var symbol = payline.GetSymbolForIdx(i);
            // From the first symbol that has thrown its ring already, the rest of the payline throws none.
            if (symbol == null || _usedSymbols.Contains(symbol))
                return;
            _usedSymbols.Add(symbol);
            ExplodeRingToRunner(FromReels(symbol.GetPosition(includeOffset: false)),
                new Vector3(Between(0.9f, 2), Between(0.9f, 2), 0), onComplete: null);
        }
    }

    private static float Between(float low, float high) => float.Lerp(low, high, Dice.Shared.NextSingle());

    private static Vector3 RandomDirection()
    {
        var z = Between(-1, 1);
        var (sin, cos) = MathF.SinCos(Between(0, MathF.Tau));
        return new Vector3(new Vector2(cos, sin) * MathF.Sqrt(1 - z * z), z);
    }
}
