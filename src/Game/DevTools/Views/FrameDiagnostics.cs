/*
 * Refreshes two labels on every thirtieth frame, one from the particle emitters below World.Root
 * and one from MemoryDebug, which is initialised on creation, before the first update reads it.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tells how many particles live, and how much memory is free and used.</summary>
public sealed class FrameDiagnostics : Component
{
    private const int FRAMES_BETWEEN = 30;
    private const float MEGABYTE = 1024 * 1024;

    public Label _particleInfo = null!;
    public Label _memoryInfo = null!;

    /// <summary>From this many particles on the greatest emitter is named.</summary>
    public int _particleLimit = 5000;

    protected override void OnCreated() => MemoryDebug.init();

    protected override void OnUpdate()
    {
        if (Time.Frame % FRAMES_BETWEEN != 0)
            return;
        UpdateParticleInfo();
        UpdateMemoryInfo();
    }

    private void UpdateParticleInfo()
    {
        var emitters = World.Root.GetAllBelow<Particles>();
        var total = emitters.Sum(emitter => emitter.Count);
        // Emitters with 3000, 1500 and 500 particles reach the default limit of 5000, so the first
        // is named and the text turns red. The test for more than zero keeps a limit of 0 from
        // naming an idle emitter.
        var worst = total > 0 && total >= _particleLimit ? emitters.MaxBy(emitter => emitter.Count) : null;
        _particleInfo.Color = worst == null ? Color.White : new Color(1, 0, 0);
        _particleInfo.Text = $"Total particles: {total}\n"
            + (worst == null ? "" : $"Worst offender: {worst.Name}\n   with: {worst.Count}\n");
    }

    private void UpdateMemoryInfo() =>
        _memoryInfo.Text = $"Memory (mb): {MemoryDebug.Free / MEGABYTE:N2} / {MemoryDebug.Used / MEGABYTE:N2}";
}
