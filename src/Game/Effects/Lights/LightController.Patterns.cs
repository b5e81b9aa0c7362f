/*
 * Draws one step of a pattern: every bulb goes dark, then a flash or running lines light some
 * again. OnUpdate advances _effectCounter, which sets the place in the pattern. Drawing lines also
 * lengthens _effectCounterTwo, so each call counts as a step for the tails until Rewind zeroes
 * both.
 */
namespace Quillmarsh.Game;

public partial class LightController
{
    private const float HEAD_ALPHA = 0.95f;

    /// <summary>The bulb so far from another, round and round the ring; none without bulbs.</summary>
    public CasinoLight? GetLight(int index, int distance) =>
        _lights.Count == 0 ? null : _lights[HelperMethods.Mod(index + distance, _lights.Count)];

    /// <summary>Shows the present step of a pattern.</summary>
    public void SetLights(LightEffect effect)
    {
        foreach (var light in _lights)
            light.Set(false, alpha: 1);
        switch (effect.name)
        {
            case LightEffectName.FOUR_LONG_LINES:
                DrawLines(lines: 4, longestTail: 12, direction: 1);
                break;
            case LightEffectName.FOUR_LONG_LINES_BACK:
                DrawLines(lines: 4, longestTail: 12, direction: -1);
                break;
            case LightEffectName.EIGHT_SMALL_LINES:
                DrawLines(lines: 8, longestTail: 5, direction: 1);
                break;
            case LightEffectName.EIGHT_SMALL_LINES_BACK:
                DrawLines(lines: 8, longestTail: 5, direction: -1);
                break;
            default:
                // Slow and fast flash draw alike; only their updateTime differs.
                DrawFlash(halvesOppose: effect.name == LightEffectName.SLOW_FLASH_ALTERNATE);
                break;
        }
    }

    private void DrawFlash(bool halvesOppose)
    {
        for (var i = 0; i < _lights.Count; i++)
        {
            // With 8 bulbs at step 0, this lights 0 and 2, then 5 and 7.
            var isOpposed = halvesOppose && i >= _lights.Count / 2;
            var step = i + _effectCounter + (isOpposed ? 1 : 0);
            if (step % 2 == 0)
                _lights[i].Set(true, alpha: 1);
        }
    }

    private void DrawLines(int lines, int longestTail, int direction)
    {
        // Tails grow by one bulb a call, up to the longest.
        if (_effectCounterTwo < longestTail)
            _effectCounterTwo++;
        for (var line = 0; line < lines; line++)
            for (var behind = 0; behind <= _effectCounterTwo; behind++)
            {
                // Whole division spaces the heads: 30 bulbs and 4 lines give 0, 7, 14 and 21.
                var light = GetLight(line * (_lights.Count / lines), direction * (_effectCounter - behind));
                // Fades evenly without reaching zero: a tail of 4 gives 0.95, 0.76, 0.57, 0.38,
                // 0.19.
                light?.Set(true, HEAD_ALPHA * (1 - behind / (_effectCounterTwo + 1f)));
            }
    }
}
