/*
 * Lights the cells of a win in the win's colour. A scatter win gets lights on its positions for
 * one pulse, or blinks through BlinkDrums on 3D reels, while a growing line calls LightCell as its
 * head passes a winning cell. Both ways go through SetLight, which records each light in _lights
 * so that CleanUp can still reach it.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class PaylineVector
{
    // A light on a curved machine is flatter the further it lies from the middle; this far away nothing is left of it.
    private const float _DISTANCE_TO_VIEWER = 1100;

    /// <summary>Marks a symbol that counts anywhere.</summary>
    public Template? _scatterHighlightPrefab;

    /// <summary>Flashes on each winning cell when the line's head passes it.</summary>
    public Template? _cellLightPrefab;

    private readonly List<ColorableObject> _lights = [];

    protected override void ShowScatterMatchPayline(PaylineSymbolPositions payline)
    {
        if (_3dReels)
            StartRoutine(BlinkDrums(payline));
        else if (_scatterHighlightPrefab != null
            && SlotMachine.instance.OrNull()?._themeConfig?._highlightScatterPaylines == true)
            StartRoutine(HighlightScatters(payline));
    }

    private IEnumerator HighlightScatters(PaylineSymbolPositions payline)
    {
        var color = GetPaylineColor(payline);
        var made = new List<ColorableObject>();
        var machine = SlotMachine.instance;
        // Null leaves every light at full height.
        var reels = machine?._themeConfig?._scaleSymbolsBasedOnDistance == true ? machine._reelsHolder : null;
        foreach (var point in payline._positions)
        {
            if (SetLight(_scatterHighlightPrefab, point, color) is not { } light)
                continue;
            made.Add(light);
            if (reels == null)
                continue;
            // At 275 above or below the holder, the height becomes (1100 - 275) / 1100 = 0.75.
            var distance = Math.Abs(point.Y - reels.Position.Y);
            light.Node.LocalScale = new Vector3(1, (_DISTANCE_TO_VIEWER - distance) / _DISTANCE_TO_VIEWER, 1);
        }
        yield return Wait.Seconds(SlotMachine._paylineAnimTime);
        // Only now do they leave _lights, so a routine cut short during the wait leaves them there
        // for CleanUp.
        _lights.RemoveAll(made.Contains);
        SceneUtils.DestroyGameObjects(made);
    }

    private void LightCell(Vector3 point, Color color)
    {
        // These lights die by a delayed Destroy that doesn't touch _lights, so each call first
        // drops the dead entries.
        _lights.RemoveAll(static light => !light.Exists());
        SetLight(_cellLightPrefab, point, color)?.Node.Destroy(_paylineParticlesTrailLifetime);
    }

    /// <summary>
    /// Gives null, and records nothing, without a template or a ColorableObject on its copy.
    /// </summary>
    private ColorableObject? SetLight(Template? template, Vector3 point, Color color)
    {
        if (template?.Spawn(Node).Get<ColorableObject>() is not { } light)
            return null;
        light.Node.Position = point;
        light._color = color;
        _lights.Add(light);
        return light;
    }
}
