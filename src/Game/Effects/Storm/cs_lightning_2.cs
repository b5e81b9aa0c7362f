using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One flash a cycle, at another moment each time.</summary>
public sealed class cs_lightning_2 : LightningFlash
{
    private float randomTime;

    protected override float Swelling => FlashAt(randomTime);

    protected override void BeginCycle() => randomTime = Dice.Between(0.2f, 0.8f) * cycleTime;
}
