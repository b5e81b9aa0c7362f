using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A <see cref="LightController"/> that a template sets up: it makes its bulbs and starts by itself.</summary>
public sealed class LightRig : LightController
{
    /// <summary>A <see cref="CasinoLight"/>.</summary>
    public Template? _bulb;

    /// <summary>Where the bulbs stand, in order.</summary>
    public Vector2[] _places = [];

    /// <summary>So many more stand evenly on a circle, clockwise, the first half a step from the top.</summary>
    public int _ringCount;
    public float _ringRadius;
    public Preset _preset;

    public enum Preset
    {
        BonusWheel,
        TournamentSlot,
        CollapsedTournamentSlot,
    }

    /// <summary>Flashes fast, where the preset can.</summary>
    [Bindable]
    public void Flash() => StartLightEffect(LightEffectName.FAST_FLASH);

    /// <summary>Lets lines run round, where the preset can.</summary>
    [Bindable]
    public void Run() => StartLightEffect(LightEffectName.EIGHT_SMALL_LINES);

    protected override void OnCreated()
    {
        Reset();
        AddLights([.. _places.Concat(Enumerable.Range(0, _ringCount).Select(PlaceOnRing)).Select(MakeBulb)]);
        if (_preset == Preset.BonusWheel)
            InitializeLightEffectsBonusWheel();
        else
            InitializeLightEffectsTournamentSlot(_preset == Preset.CollapsedTournamentSlot);
        StartEffects();
    }

    private Vector2 PlaceOnRing(int index)
    {
        var (sin, cos) = MathF.SinCos((index + 0.5f) * MathF.Tau / _ringCount);
        return new Vector2(sin, cos) * _ringRadius;
    }

    private CasinoLight MakeBulb(Vector2 place)
    {
        var bulb = _bulb!.Spawn(Node);
        bulb.SetLayerInTree(Node.Layer);
        bulb.LocalPosition = new Vector3(place, 0);
        return bulb.Get<CasinoLight>()!;
    }
}
