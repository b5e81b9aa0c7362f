/*
 * Each time the symbol's animation raises OnPlay, a tween moves a band across the still picture's
 * material, from -0.4 to 1.4 in 70% of the payline animation time.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a band of light run over a symbol's still art each time it wins.</summary>
public sealed class SymbolShine : Component
{
    private const float Width = 0.42f, Slant = -0.5f, Reach = 0.4f;

    public Color _color = new(1, 0.96f, 0.8f, 0.62f);

    private Tween? _sweep;

    protected override void OnCreated() => Get<SymbolAnimation>()!.OnPlay += Sweep;

    private void Sweep(SymbolAnimation symbol, PaylineController.PaylineAnimationState? state)
    {
        var picture = symbol._staticAnimationSR!;
        picture.Material ??= new Material { Shader = Shader.Band, ColorA = _color };
        var band = picture.Material;
        // A sweep still running would write band.Values too, so it ends before the new one starts.
        _sweep?.Kill();
        band.Values = At(-Reach);
        var time = SlotMachine._paylineAnimTime * 0.7f;
        _sweep = Tweens.Number(this, -Reach, 1 + Reach, time, place => band.Values = At(place)).Ease(Ease.InOutSine);
    }

    private static Vector4 At(float place) => new(place, Width, Slant, 0);
}
