using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Three emblems above the reels: grey at rest, and lit one after the other.</summary>
public sealed class TripleJackpotSymbolEffect : Component
{
    private const float BAND_START = 0.6f, BAND_SPEED = -0.3f, BAND_WIDTH = 0.5f, BAND_SLANT = -0.3f;

    /// <summary>The band comes round after this much of its way, which is two seconds.</summary>
    private const float BAND_ROUND = 0.6f;

    private static readonly Color Grey = new(0.55f, 0.55f, 0.55f);

    /// <summary>The emblems, in the order in which they light.</summary>
    public Picture[] _jackpotSymbols = [];

    /// <summary>Drains an emblem's colours while it is grey.</summary>
    public Material? _greyMaterial;

    /// <summary>Lights the emblems by itself once, to be looked at.</summary>
    public bool _testEffect;

    /// <summary>Takes the small layout on screens that are not wide.</summary>
    public bool _autoWidescreen;

    /// <summary>A lit emblem has no band of light.</summary>
    public bool _setGreyOnly;

    private Material[] _symbolHighlightsMats = [];
    private bool _animateSymbolHighlights;

    /// <summary>How many emblems are lit.</summary>
    public int _animationCounter { get; private set; }

    /// <summary>Lights the next emblem, if one is left.</summary>
    [Bindable]
    public void Animate()
    {
        if (_animationCounter >= _jackpotSymbols.Length)
            return;
        var index = _animationCounter++;
        if (_setGreyOnly)
            SetNormal(index);
        else
            SetColorFlashing(index);
    }

    /// <summary>Greys all emblems.</summary>
    [Bindable]
    public void StopAnimation()
    {
        StopAllRoutines();
        _animationCounter = 0;
        _animateSymbolHighlights = false;
        for (var i = 0; i < _jackpotSymbols.Length; i++)
        {
            SetGrey(i);
            Scroll(_symbolHighlightsMats[i], BAND_START);
        }
    }

    /// <summary>Takes the small layout: shrinks the emblems and moves them closer to the first.</summary>
    public void SetTabletMode()
    {
        for (var i = 0; i < _jackpotSymbols.Length; i++)
        {
            _jackpotSymbols[i].Node.LocalScale = new Vector3(0.35f, 0.35f, 1);
            if (i is 1 or 2)
                _jackpotSymbols[i].Node.LocalPosition = new Vector3(90 * i, 0, 0);
        }
    }

    protected override void OnCreated()
    {
        _symbolHighlightsMats = Array.ConvertAll(_jackpotSymbols,
            _ => new Material { Shader = Shader.Band, ColorA = Color.White.WithAlpha(0.75f) });
        StopAnimation();
    }

    protected override void OnStart()
    {
        if (_testEffect)
            StartRoutine(Demonstrate());
        if (_autoWidescreen && !Brain._widescreen)
            SetTabletMode();
    }

    private static void Scroll(Material band, float scroll)
    {
        var rounds = (BAND_START - scroll) / BAND_ROUND;
        // In each round, from beyond the left edge to beyond the right one.
        var place = -0.5f + 3 * (rounds % 1);
        band.Values = new Vector4(place, BAND_WIDTH, BAND_SLANT, 0);
    }

    private void SetGrey(int index) => Dress(index, _greyMaterial, Grey);

    private void SetNormal(int index) => Dress(index, material: null, Color.White);

    private void SetColorFlashing(int index)
    {
        Dress(index, _symbolHighlightsMats[index], Color.White);
        StartRoutine(AnimateSymbolHighlight(_symbolHighlightsMats[index]));
    }

    private void Dress(int index, Material? material, Color color)
    {
        _jackpotSymbols[index].Material = material;
        _jackpotSymbols[index].Color = color;
    }

    private IEnumerator AnimateSymbolHighlight(Material band)
    {
        _animateSymbolHighlights = true;
        for (var scroll = BAND_START; _animateSymbolHighlights; scroll += Time.Delta * BAND_SPEED)
        {
            Scroll(band, scroll);
            yield return null;
        }
        Scroll(band, BAND_START);
    }

    private IEnumerator Demonstrate()
    {
        for (var i = 0; i < 3; i++)
        {
            yield return Wait.Seconds(1);
            Animate();
        }
        yield return Wait.Seconds(2);
        _animateSymbolHighlights = false;
    }
}
