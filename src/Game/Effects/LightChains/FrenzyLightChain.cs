using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A chain of lights that move by themselves, and come and go with the object "FrenzyLights".</summary>
public abstract class FrenzyLightChain(bool isRow) : LightChain(isRow)
{
    protected override Node Holder => World.Root.FindDeep("FrenzyLights") ?? Node;
}

/// <summary>A row of the frenzy's lights.</summary>
public sealed class pp_lightChainController_h_2() : FrenzyLightChain(isRow: true);

/// <summary>A column of the frenzy's lights.</summary>
public sealed class pp_lightChainController_v_2() : FrenzyLightChain(isRow: false);
