/*
 * Sends a copy of a seven from each tracked symbol on the reels to its mark on the meter, and
 * shakes the mark when the sevens land. FlySevens reads the positions that the mechanics gathered
 * in the spin, starts all flights at once and ends when they have landed, so that its caller can
 * go on to pay a full meter.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class PresistentJackpotMechanicsView
{
    /// <summary>
    /// Includes the delay: a seven waits 0.2 seconds and moves for 0.7.
    /// </summary>
    private const float FLIGHT_TIME = 0.9f;
    private const float FLIGHT_DELAY = 0.2f;
    private const float LANDED_SCALE = 0.23f;

    public TargetBarSymbol? _redSeven;
    public TargetBarSymbol? _blueSeven;
    public TargetBarSymbol? _purpleSeven;
    public Template? _redSevenPrefab;
    public Template? _blueSevenPrefab;
    public Template? _purpleSevenPrefab;

    /// <summary>Where a tracked symbol flies that is no seven.</summary>
    public Node? _targetPos;

    /// <summary>The mark on the meter to which the sevens of one colour fly.</summary>
    public sealed class TargetBarSymbol
    {
        public Node? _image;
        public Particles? _particles;

        /// <summary>A flash that grows and fades.</summary>
        public Picture? _scale;
        public SoundClip? _sound;
    }

    private IEnumerator FlySevens()
    {
        // Several sevens may land on one mark together; the set lets it shake and sound once.
        var shaken = new HashSet<TargetBarSymbol>();
        foreach (var (reel, row, symbol) in _mechanics._symbolPositions)
        {
            var (template, icon) = symbol switch
            {
                SymbolValue.Mid5 => (_purpleSevenPrefab, _purpleSeven),
                SymbolValue.Mid6 => (_blueSevenPrefab, _blueSeven),
                SymbolValue.Mid7 => (_redSevenPrefab, _redSeven),
                _ => (_redSevenPrefab, null),
            };
            // Without the extra cells, the index is the row on the board.
            var cell = ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)![row];
            if (template != null)
                Fly(template.Spawn(Node), Reels3dCamera.ToUi(cell.Node.Position),
                    (icon?._image ?? _targetPos ?? Node).Position);
            if (icon != null && shaken.Add(icon))
                Tweens.After(this, FLIGHT_TIME, () => Shake(icon));
        }
        if (_mechanics._symbolPositions.Count > 0)
            yield return Wait.Seconds(FLIGHT_TIME);
    }

    private static void Fly(Node seven, Vector3 start, Vector3 to)
    {
        seven.Position = start with { Z = to.Z };
        seven.MoveTo(to, FLIGHT_TIME - FLIGHT_DELAY).Ease(Ease.OutQuad).Delay(FLIGHT_DELAY)
            .OnDone(() => seven.Destroy());
        // Starts at 0.27 seconds and ends at 0.855, just before the landing at 0.9.
        seven.ScaleTo(LANDED_SCALE, FLIGHT_TIME * 0.65f).Ease(Ease.InBack).Delay(FLIGHT_TIME * 0.3f);
    }

    private static void Shake(TargetBarSymbol icon)
    {
        if (icon._image is { } image)
            new Sequence(image).Then(image.TurnTo(-10, 0.1f)).Then(image.TurnTo(10, 0.1f)).Then(image.TurnTo(0, 0.1f))
                .Loops(2, backAndForth: true);
        icon._particles?.Burst(20);
        icon._sound.Play();
        if (icon._scale is not { } flash)
            return;
        // The last flash left the picture at double size and faded out, so both are set back
        // first.
        flash.Node.LocalScale = Vector3.One;
        flash.Color = Color.White;
        flash.Node.ScaleTo(2, 0.3f);
        flash.FadeTo(0, 0.35f);
    }
}
