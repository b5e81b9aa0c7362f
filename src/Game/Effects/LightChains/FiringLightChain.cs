using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A chain of <see cref="SingleLight"/>s that fire in a wave, in the colour of the <see cref="cs_lightChain_cc"/>.
/// </summary>
public abstract class FiringLightChain(bool isRow) : LightChain(isRow)
{
    private const float LAG = 0.05f;

    private SingleLight[] _lights = [];

    /// <summary>Which of its three bursts each light has fired in this wave, one bit for each.</summary>
    private int[] _fired = [];
    private float timer;

    protected override void OnStart()
    {
        base.OnStart();
        _lights = [.. _child.Select(light => light.Get<SingleLight>()!)];
        _fired = new int[_lights.Length];
    }

    protected override void OnUpdate()
    {
        timer += Time.Delta;
        for (var i = 0; i < _lights.Length; i++)
        {
            _lights[i].SetColor(cs_lightChain_cc.currentColor);
            if (Fires(i, 0))
                _lights[i].EmitGlow();
            if (Fires(i, 1))
                _lights[i].EmitLights();
            if (Fires(i, 2))
                _lights[i].EmitShine();
        }
        if (timer <= cycleTime)
            return;
        timer -= cycleTime;
        Array.Clear(_fired);
    }

    /// <summary>
    /// True once in each wave, when the moment of that burst has come; one due after the wave's end is mostly left out.
    /// </summary>
    private bool Fires(int light, int burst)
    {
        var bit = 1 << burst;
        var hasFired = (_fired[light] & bit) != 0;
        if (hasFired || timer < BurstTime(light, burst * LAG))
            return false;
        _fired[light] |= bit;
        return true;
    }
}

/// <summary>A row of lights that fire.</summary>
public sealed class cs_lightChainController_h_2() : FiringLightChain(isRow: true);

/// <summary>A column of lights that fire.</summary>
public sealed class cs_lightChainController_v_2() : FiringLightChain(isRow: false);
