using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Draws each win as a line that grows over the reels behind a glowing head, or blinks it at once.</summary>
public partial class PaylineVector : PaylineController
{
    /// <summary>Lines blink as long as a pulse lasts instead of growing.</summary>
    public bool _showImmediately;

    /// <summary>Nothing is drawn when lines would blink.</summary>
    public bool _invisible;

    /// <summary>Only the heads of the lines show.</summary>
    public bool _hideVectorLine;

    public Template? _paylineParticlesPrefab;
    public float _paylineParticlesZ;
    public float _paylineParticlesTrailLifetime = 0.65f;

    private readonly List<PaylineStroke> _vectorLines = [];
    private readonly List<PaylineFx> _paylineParticles = [];

    private PaylineFx? Look => _paylineParticlesPrefab?.Get<PaylineFx>();

    protected override void OnCreated()
    {
        base.OnCreated();
        TakeOver();
    }

    protected override void OnDisabled() => CleanUp();

    protected override void OnDestroyed() => CleanUp();

    /// <summary>Takes every line, glow and light away.</summary>
    public void CleanUp()
    {
        SceneUtils.DestroyGameObjects(_vectorLines);
        SceneUtils.DestroyGameObjects(_paylineParticles);
        SceneUtils.DestroyGameObjects(_lights);
    }

    protected override void ShowPayline()
    {
        foreach (var line in _vectorLines)
            line.OrNull()?.Node.Active = true;
    }

    protected override void HidePayline()
    {
        foreach (var line in _vectorLines)
            line.OrNull()?.Node.Active = false;
        SceneUtils.DestroyGameObjects(_paylineParticles);
    }

    protected override void ShowInARowMatchPayline(PaylineSymbolPositions payline, bool firstLoop, int index)
    {
        if (payline._positions.Length < 2)
            return;
        ShowPayline();
        if (_showImmediately)
            ShowPaylineImmediately(payline, index);
        else
            ShowPaylineOverTime(payline);
    }

    /// <summary>The colour that the theme wants for a win.</summary>
    public Color GetPaylineColor(PaylineSymbolPositions payline)
    {
        if (SlotMachine.instance.OrNull()?._themeConfig is not { } theme)
            return Color.White;
        if (theme._useCustomPaylinesColor)
            return theme._customPaylinesColor;
        if (!theme._useRainbowPaylinesColor)
            return Look?._lineTint ?? Color.White;
        var colors = _colorsPrefab?.Get<PaylineColors>()?._colors;
        if (payline._paylineResult is not { } win || colors == null || colors.Length == 0)
            return Color.White;
        return colors[win._paylineId % colors.Length];
    }

    private PaylineStroke? CreateVectorLine(ReadOnlySpan<Vector3> points, Color color)
    {
        if (Look?._line?.Spawn(Node).Get<PaylineStroke>() is not { } line)
            return null;
        line.SetPath(points, _hideVectorLine ? color.WithAlpha(0) : color);
        _vectorLines.Add(line);
        return line;
    }

    private void DestroyVectorLine(PaylineStroke? line)
    {
        if (!line.Exists())
            return;
        _vectorLines.Remove(line);
        line.Node.Destroy();
    }
}
