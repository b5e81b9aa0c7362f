using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Hands a theme's dress to the cabinet, where the edition has one.</summary>
public sealed class CustomBrisbowUiSetup : Component
{
    // With a wider margin the backdrop comes so much closer that its figures stand clear of the cabinet.
    private const float WIDE_MARGIN = 60;

    /// <summary>The cabinet has placed such animations, so their sounds are expected.</summary>
    public static bool useLaughingHead, useReelAnimation;

    /// <summary>The middle of what the cabinet must surround, measured from the reels' holder.</summary>
    public Vector2 _windowMiddle = new(0, -14);

    /// <summary>The size of what the cabinet must surround; taller than the cabinet's window, it is shrunk.</summary>
    public Vector2 _windowSize = new(814, 456);

    /// <summary>The theme moves and scales its reels by itself, and the cabinet only follows them.</summary>
    public bool _placesItself;

    /// <summary>Moves the reels of a theme that places itself, so that the cabinet fits on the screen.</summary>
    public Vector2 _ownOffset;

    /// <summary>Shrinks the reels of a theme that places itself, so that the cabinet fits on the screen.</summary>
    public float _ownScale = 1;
    public UiManagerBrisbow.Cabinet.Styles _cabinetStyle;

    /// <summary>A figure of the backdrop that a column would hide; it stands before the cabinet instead.</summary>
    public Node? _stepsForward;

    /// <summary>Pictures for the machine's surfaces, which are applied without a cabinet too.</summary>
    public MaterialContainer[] _materials = [];

    /// <summary>Takes the place of the theme's scenery.</summary>
    public Sprite? _background;
    public Template? _reelAnimation;
    public Vector2[] _reelAnimationPos = [];

    /// <summary>The head that laughs over the reels.</summary>
    public Template? _laughingHead;
    public Vector2 _laughingHeadPos;
    public Vector2 _laughingHeadScale = Vector2.One;
    public bool _playLaughingHeadOnMachineLoad;
    public float _startDelay;

    /// <summary>Rainbows, as rings of colours.</summary>
    public Color[]? _machineColors, _reelColors, _symbolColors;

    /// <summary>A picture for a surface of the machine.</summary>
    public sealed class MaterialContainer
    {
        public Mat _material;
        public Sprite? _texture;
        public Vector2 _tiling = Vector2.One;
        public Vector2 _offset;

        public enum Mat
        {
            ReelBg = 0,
        }
    }

    protected override void OnCreated() => ReelSpinManager.instance.OrNull()?.OnReelSpinManagerSetUpForMachine += SetUp;

    protected override void OnDestroyed() =>
        ReelSpinManager.instance.OrNull()?.OnReelSpinManagerSetUpForMachine -= SetUp;

    private void SetUp()
    {
        foreach (var entry in _materials)
        {
            if (entry._material != MaterialContainer.Mat.ReelBg || entry._texture is not { } sprite)
                continue;
            var size = sprite.Uv.Size * entry._tiling;
            var corner = sprite.Uv.Min + sprite.Uv.Size * entry._offset;
            ReelManagerView.instance.OrNull()?.SetReelBackground(sprite.Texture, size, corner);
        }
        if (UiManagerBrisbow.instance.OrNull() is not { } cabinet)
            return;
        var theme = SlotMachine.instance!._themeConfig!;
        if (Stage.Margin.X < WIDE_MARGIN)
            _stepsForward?.SetLayerInTree(cabinet._body.Layer);
        cabinet.SetBackground(_background);
        cabinet.SetLaughingHead(_laughingHead, _laughingHeadPos, _laughingHeadScale, theme._laughingHead);
        cabinet.SetupReelAnimations(_reelAnimationPos.Length);
        for (var i = 0; i < _reelAnimationPos.Length; i++)
            cabinet.SetReelAnimation(_reelAnimation, Vector2.One, theme._reelAnimation, _reelAnimationPos[i], i);
        cabinet.SetThemeVfx(_machineColors, _reelColors, _symbolColors, theme._vfxColorSecondaryReels);
        cabinet.SetSideCabinets(_cabinetStyle);
        if (_playLaughingHeadOnMachineLoad)
            HelperMethods.CallAfterDelay(Greet, _startDelay, this);
    }

    private static void Greet()
    {
        UiManagerBrisbow.instance.OrNull()?.PlayLaughingHeadAnimation();
        var sounds = ReelSpinManager.instance.OrNull()?._audio._sfxDict;
        var laughs = sounds?.GetValueOrDefault(ReelSpinSFX.ThemeLaughingHead);
        if (laughs?.Count > 0)
            laughs[0].Play();
    }
}
