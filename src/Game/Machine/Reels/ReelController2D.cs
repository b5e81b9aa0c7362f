/*
 * Draws a reel as a flat column of cells and adds to the base reel what that look needs. Loading a
 * machine fits mask, hit area, lights and background to the window. While the reel moves, entering
 * cells are matched with their neighbour for tall symbols, and OnLateUpdate turns speed into
 * streaks and stretched cells. Several methods cast the cells to ReelSymbol2D, so the symbol
 * template must yield that type.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A flat reel: a column of cells behind a window.</summary>
public sealed class ReelController2D : ReelController
{
    /// <summary>Symbols a second from which on the reel looks fast, and at which it looks fastest.</summary>
    private const float BLUR_FROM = 7, BLUR_FULL = 19;

    public ReelMask? _reelMask;
    public ScrollingSprite? _bg;
    public HitArea? _reelEditCollider;
    public ReelLights? _lights;

    /// <summary>Racing symbols grow so much longer.</summary>
    public float _blurStretch;

    /// <summary>
    /// Blur last given to the cells; it lets one more pass run after the blur falls to 0, which
    /// sets them back to normal length.
    /// </summary>
    private float _blur;

    public override void Init(int id, ReelsConfig reelsConfig, Node parent, float reelWidth, float reelPadding)
    {
        base.Init(id, reelsConfig, parent, reelWidth, reelPadding);
        Node.Layer = Layers.symbolsLayerMask;
    }

    /// <summary>
    /// The base call comes first because Init leaves _reelWidth and _symbolDistance unset. A width
    /// of 2 and three visible cells 1.5 apart give a window of 2 by 4.5; reel padding widens only
    /// the mask.
    /// </summary>
    public override void OnMachineLoad(SlotMachineThemeConfig themeConfig)
    {
        base.OnMachineLoad(themeConfig);
        var size = new Vector2(_reelWidth, _symbolDistance * _numSymbolsVisible);
        var padding = new Vector2(_maskIncludesPadding ? themeConfig._ReelPadding : 0, 0);
        _reelMask.OrNull()?.CreateMask(size + themeConfig._extraReelMask + padding);
        if (_reelEditCollider.Exists())
            _reelEditCollider.Size = size;
        _lights.OrNull()?.Fit(size, themeConfig._vfxColorNormalReels);
        if (!_bg.Exists())
            return;
        if (themeConfig._config._reelBg is { } background)
        {
            _bg.ApplySkin(background);
            _bg.Show();
            _bg.Setup();
            _bg.ScrollBg(0);
        }
        else
            _bg.Hide();
    }

    public override void OnMachineDisable()
    {
        base.OnMachineDisable();
        SymbolPoolManager.DestroyPools();
    }

    public override void ReelIsLanding() => _lights.OrNull()?.Flash();

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        // A speed of 13 gives (13 - 7) / 12 = 0.5. Cells count as blurred above 0.3, which is past
        // 10.6 symbols a second.
        var blur = HasReported ? 0 : Math.Clamp((_reelSpeed - BLUR_FROM) / (BLUR_FULL - BLUR_FROM), 0, 1);
        _lights.OrNull()?.ShowSpeed(blur);
        if (blur == 0 && _blur == 0)
            return;
        _blur = blur;
        foreach (var symbol in _symbols)
            ((ReelSymbol2D)symbol).ShowSpeed(1 + blur * _blurStretch, blurred: blur > 0.3f);
    }

    // Cells hide while their win is played elsewhere.
    protected override void OnResetForSpin()
    {
        foreach (var symbol in _symbolsVisible)
            symbol.ShowSymbol();
    }

    protected override void UpdateSymbolPosition(ReelSymbol symbol, float posMod)
    {
        // A cell is counted by its upper edge, and placed by its middle. Lower cells lie in front.
        var below = _symbolDistanceHalf + _symbolDistance * posMod - _reelPosition;
        ((ReelSymbol2D)symbol).UpdatePosition(below, z: -0.01f * posMod);
    }

    protected override void UpdateReelBackground(float distance) => _bg.OrNull()?.ScrollBg(distance);

    protected override ReelSymbol SetupSymbol(SymbolSpriteData? data, SlotMachineThemeConfig themeConfig)
    {
        // Read before the base call, so that a change of _lastSymbol in there cannot make the cell
        // its own neighbour.
        var below = _lastSymbol;
        var symbol = (ReelSymbol2D)base.SetupSymbol(data, themeConfig);
        Complete(symbol, below, data);
        return symbol;
    }

    protected override ReelSymbol CycleSymbol(SymbolSpriteData? data, ReelSpinVFXConfiguration? vfx)
    {
        var symbol = (ReelSymbol2D)base.CycleSymbol(data, vfx);
        // The entering cell is expected at the end of _symbols by now: first when moving down,
        // with its neighbour at index 1, or last when moving up, with its neighbour just before
        // it.
        Complete(symbol, _IsSpinningBackwards ? _symbols[^2] : _symbols[1], data);
        _lastSymbol = symbol;
        symbol.CreateComet(data);
        return symbol;
    }

    // Pieces of a tall symbol share one art, whichever end they enter from; a cell without any shows a stand-in.
    private void Complete(ReelSymbol2D symbol, ReelSymbol? neighbour, SymbolSpriteData? data)
    {
        if (neighbour is ReelSymbol2D beside && symbol.JoinTallSymbol(beside, neighbourIsBelow: !_IsSpinningBackwards))
            return;
        if (symbol._TallPos > 0 && data != null)
            symbol.CreateStaticAnimation(data, carriesTallSymbol: true);
        else if (symbol.IsMissingSprite())
            symbol.SetSubstituteSymbol(_scmm.GetRandomSubstituteSprite());
    }

    public override void SetReelVFX(List<ReelSpinVFXConfiguration> vfx)
    {
        // A list without a reel effect of its own leaves the frame as it was.
        if (FirstReelEffect(vfx) is { } effect)
            _lights.OrNull()?.ShowHope(effect._anticipationOn);
    }

    /// <summary>Lets copies of an expanding symbol spread from its place to every visible cell.</summary>
    public void AnimateExpandedSymbols(SymbolValue newValue, Vector3 startPos, Template anim, float expandTime)
    {
        foreach (var symbol in _symbolsVisible.Cast<ReelSymbol2D>())
        {
            var copy = anim.Spawn();
            copy.SetLayerInTree(Layers.symbolsLayerMask);
            symbol.SetExpandAnimation(copy.Get<SymbolAnimation>()!, newValue);
            copy.Position = startPos;
            // Lower z lies in front, so -100 lifts the copy over the cells. HideBehindExpansion
            // waits for the copy's arrival, and OnResetForSpin shows the cell again.
            copy.MoveTo(symbol.Node.Position + new Vector3(0, 0, -100), expandTime).Ease(Ease.OutQuad)
                .OnDone(symbol.HideBehindExpansion);
        }
    }
}
