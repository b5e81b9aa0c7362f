namespace Quillmarsh.Game;

/// <summary>Two flashes a cycle: in its middle, and where it meets the next.</summary>
public sealed class cs_lightning : LightningFlash
{
    protected override float Swelling => FlashAt(0) + FlashAt(cycleTime / 2) + FlashAt(cycleTime);
}
