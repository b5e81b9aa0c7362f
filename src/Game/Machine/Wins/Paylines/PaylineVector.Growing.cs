using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class PaylineVector
{
    /// <summary>Cells a second that the head passes.</summary>
    public float _smoothLineTuningValue = 5;

    /// <summary>Cells a second by which the line vanishes.</summary>
    public float _smoothTailTuningValue = 5;

    /// <summary>Seconds from the head's start until the line begins to vanish.</summary>
    public float _tailDelay = 1.5f;

    /// <summary>The line vanishes behind a light of its own.</summary>
    public bool ParticleFXOnTrail;

    /// <summary>Lets a line grow from the left and vanish after its head.</summary>
    public void ShowPaylineOverTime(PaylineSymbolPositions payline)
    {
        if (_3dReels)
            StartRoutine(BlinkDrums(payline));
        var color = GetPaylineColor(payline);
        if (CreateVectorLine(payline._positions, color) is { } line)
            StartRoutine(Grow(payline, line, color));
    }

    private IEnumerator Grow(PaylineSymbolPositions payline, PaylineStroke line, Color color)
    {
        var points = payline._positions;
        var head = 0f;
        var tail = 0f;
        var last = points.Length - 1;
        var lit = 0;
        var headFx = CreateParticles(points[0], color);
        var tailFx = ParticleFXOnTrail ? CreateParticles(points[0], color) : null;
        for (var age = 0f; tail < last && line.Exists(); age += Time.Delta)
        {
            head = Math.Min(age * _smoothLineTuningValue, last);
            tail = Math.Clamp((age - _tailDelay) * _smoothTailTuningValue, 0, last);
            line.Show(tail, head);
            MoveParticles(headFx, points, head);
            MoveParticles(tailFx, points, tail);
            // Point 0 is the reels' edge, so that each cell has the point after its own number.
            while (lit + 1 <= head && lit < payline._symbols.Length)
            {
                if (payline.IsWinning(lit, everyPosition: false))
                    LightCell(points[lit + 1], color);
                lit++;
            }
            if (head >= last)
                DestroyParticles(ref headFx);
            yield return null;
        }
        DestroyParticles(ref headFx);
        DestroyParticles(ref tailFx);
        DestroyVectorLine(line);
    }

    private PaylineFx? CreateParticles(Vector3 position, Color color)
    {
        if (_paylineParticlesPrefab == null)
        {
            Logger.LogError("Payline fx prefab is NULL");
            return null;
        }
        if (_paylineParticlesPrefab.Spawn(Node).Get<PaylineFx>() is not { } effect)
        {
            Logger.LogError("Payline fx is NULL");
            return null;
        }
        effect.MoveTo(new Vector2(position.X, position.Y), _paylineParticlesZ);
        var doesWithoutSparkle = _arePaylinesShown;
        if (doesWithoutSparkle)
            effect.Simplify();
        effect.Colorize(color);
        _paylineParticles.Add(effect);
        return effect;
    }

    private void MoveParticles(PaylineFx? effect, Vector3[] points, float place)
    {
        if (!effect.Exists())
            return;
        var corner = Math.Min((int)place, points.Length - 2);
        var point = Vector3.Lerp(points[corner], points[corner + 1], place - corner);
        effect.ShareGlow(_paylineParticles.Count);
        effect.MoveTo(new Vector2(point.X, point.Y), _paylineParticlesZ);
    }

    // The light fades at once, but stays until its last sparks have died away.
    private void DestroyParticles(ref PaylineFx? effect)
    {
        if (effect.Exists())
        {
            _paylineParticles.Remove(effect);
            effect._fx.OrNull()?.Stop();
            effect.Get<Picture>()?.FadeTo(0, 0.15f);
            effect.Node.Destroy(_paylineParticlesTrailLifetime);
        }
        effect = null;
    }
}
