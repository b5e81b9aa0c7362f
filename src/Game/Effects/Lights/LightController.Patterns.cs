namespace Quillmarsh.Game;

public partial class LightController
{
    private const float HEAD_ALPHA = 0.95f;

    /// <summary>The bulb so far from another, round and round the ring; none without bulbs.</summary>
    public CasinoLight? GetLight(int index, int distance) =>
        _lights.Count == 0 ? null : _lights[((index + distance) % _lights.Count + _lights.Count) % _lights.Count];

    /// <summary>Shows the present step of a pattern.</summary>
    public void SetLights(LightEffect effect)
    {
        foreach (var light in _lights)
            light.Set(false, 1);
        switch (effect.name)
        {
            case LightEffectName.FOUR_LONG_LINES or LightEffectName.FOUR_LONG_LINES_BACK:
                DrawLines(4, 12, effect.name == LightEffectName.FOUR_LONG_LINES ? 1 : -1);
                break;
            case LightEffectName.EIGHT_SMALL_LINES or LightEffectName.EIGHT_SMALL_LINES_BACK:
                DrawLines(8, 5, effect.name == LightEffectName.EIGHT_SMALL_LINES ? 1 : -1);
                break;
            default:
                DrawFlash(halvesOppose: effect.name == LightEffectName.SLOW_FLASH_ALTERNATE);
                break;
        }
    }

    private void DrawFlash(bool halvesOppose)
    {
        for (var i = 0; i < _lights.Count; i++)
            if ((i + _effectCounter + (halvesOppose && i >= _lights.Count / 2 ? 1 : 0)) % 2 == 0)
                _lights[i].Set(true, 1);
    }

    private void DrawLines(int lines, int longestTail, int direction)
    {
        if (_effectCounterTwo < longestTail)
            _effectCounterTwo++;
        for (var line = 0; line < lines; line++)
            for (var behind = 0; behind <= _effectCounterTwo; behind++)
                GetLight(line * (_lights.Count / lines), direction * (_effectCounter - behind))?.Set(true,
                    HEAD_ALPHA * (1 - behind / (_effectCounterTwo + 1f)));
    }
}
