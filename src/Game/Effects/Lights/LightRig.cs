using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A <see cref="LightController"/> that a template sets up: it makes its bulbs and starts by itself.</summary>
public sealed class LightRig : LightController
{
    /// <summary>What each bulb is made from: a <see cref="CasinoLight"/>.</summary>
    public Template? _bulb;

    /// <summary>Where the bulbs stand, in order.</summary>
    public Vector2[] _places = [];

    /// <summary>
    /// How many more bulbs stand evenly on a circle, clockwise; the first one stands half a step past the top.
    /// </summary>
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
        var placesOnRing = Enumerable.Range(0, _ringCount).Select(PlaceOnRing);
        AddLights([.. _places.Concat(placesOnRing).Select(MakeBulb)]);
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
