using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A light that a payline can set on one cell.</summary>
public class SymbolHighlight : Component
{
    /// <summary>How far aside the effect's picture begins, and how far it moves in a second, in shares of it.</summary>
    private const float HIGHLIGHT_ANIM_STEP = 0.6f;

    /// <summary>A highlight of the present win runs an effect already, so the others don't.</summary>
    public static bool _gotHighlightController;

    /// <summary>Sweeps over the symbol.</summary>
    public Picture? _effectSprite;

    /// <summary>The sweeping picture's material, whose first value runs through the colours.</summary>
    public Material? _effectMat;

    /// <summary>Moves a copy of the symbol.</summary>
    public Animator? _animSprite;

    public int _col { get; private set; }

    /// <summary>Counts from -1 at the top.</summary>
    public int _row { get; private set; }

    protected override void OnCreated() => Hide();

    /// <summary>Places the light on a cell, whose position is one of the world.</summary>
    public void Setup(Vector3 position, int col, int row)
    {
        StopAllRoutines();
        if (PaylineController.instance.OrNull() is { } paylines)
            Node.SetParent(paylines._t, keepWorldPlace: false);
        Node.LocalScale = Vector3.One;
        Node.Position = position;
        _col = col;
        _row = row;
    }

    public void Hide() => Node.Active = false;

    /// <summary>Gives the copy a symbol's clips and starts it.</summary>
    public void PlayClip(AnimationSet library)
    {
        _animSprite?.Set = library;
        _animSprite?.Play("clip");
    }

    /// <summary>Shows the effect with a shader and a picture.</summary>
    public void SetupEffectMaterial(Shader shader, Sprite? maskTex)
    {
        Node.Active = true;
        _effectMat?.Shader = shader;
        if (!_effectSprite.Exists())
            return;
        _effectSprite.Node.Active = true;
        _effectSprite.Sprite = maskTex;
        _effectSprite.Material = _effectMat;
    }

    /// <summary>Shows the effect as its template has it and lets it run, as a new win would.</summary>
    [Bindable]
    public void OpenGate()
    {
        StopAllRoutines();
        SetupEffectMaterial(_effectMat?.Shader ?? Shader.Plain, _effectSprite?.Sprite);
        _gotHighlightController = false;
    }

    /// <summary>Draws the effect's picture across the symbol, again and again.</summary>
    [Bindable]
    public void PlaySymbolEffect_HighlightMask() => PlayEffect(scrollSpeed: -HIGHLIGHT_ANIM_STEP, colorSpeed: 0);

    /// <summary>Runs through the colours once with each pulse.</summary>
    [Bindable]
    public void PlaySymbolEffect_ColorScroll() =>
        PlayEffect(scrollSpeed: 0, colorSpeed: 1 / SlotMachine._paylineAnimTime);

    private void PlayEffect(float scrollSpeed, float colorSpeed)
    {
        if (_gotHighlightController)
            return;
        _gotHighlightController = true;
        StartRoutine(Sweep(scrollSpeed, colorSpeed));
    }

    private IEnumerator Sweep(float scrollSpeed, float colorSpeed)
    {
        for (var seconds = 0f; ; seconds += Time.Delta)
        {
            _effectSprite?.Scroll = new Vector2(HIGHLIGHT_ANIM_STEP + scrollSpeed * seconds, 0);
            _effectMat?.Values = new Vector4(colorSpeed * seconds, 0, 0, 0);
            yield return null;
        }
    }
}
