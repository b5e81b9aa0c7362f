using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the <see cref="LightningBolt"/> of its node swell at moments of a cycle.</summary>
public abstract class LightningFlash : Component
{
    public float cycleTime = 1;

    private LightningBolt _bolt = null!;
    private float timer, startWidthScale;

    /// <summary>What the flashes add to the width now.</summary>
    protected abstract float Swelling { get; }

    protected override void OnStart()
    {
        _bolt = Node.Require<LightningBolt>();
        startWidthScale = _bolt._WidthScale;
        BeginCycle();
    }

    protected override void OnUpdate()
    {
        timer += Time.Delta;
        _bolt._WidthScale = startWidthScale + Swelling;
        if (timer <= cycleTime)
            return;
        timer -= cycleTime;
        BeginCycle();
    }

    protected virtual void BeginCycle()
    {
    }

    /// <summary>
    /// A flash widens by 2 a second for a tenth of the cycle before its peak, and narrows for as long.
    /// </summary>
    protected float FlashAt(float peak) => Math.Max(0.1f * cycleTime - Math.Abs(timer - peak), 0) * 2;
}
