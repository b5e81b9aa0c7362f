using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The cabinet in which every machine of the Brisbow edition stands in place of its own frame.</summary>
public sealed partial class UiManagerBrisbow : Component, IReelCabinet
{
    private const float BEZEL = 32;

    public static UiManagerBrisbow? instance;

    /// <summary>All that stands around the reels and goes with them, measured from their window's middle.</summary>
    public Node _body = null!;

    /// <summary>The size of the greatest window.</summary>
    public Vector2 _greatestWindow = new(814, 456);

    /// <summary>Where a window's middle stands in the machine.</summary>
    public Vector2 _windowPlace = new(0, -14);

    /// <summary>The parts that keep to the window's edges.</summary>
    public Node _left = null!, _right = null!, _top = null!, _foot = null!;
    public Picture _backing = null!, _bezel = null!, _topPanelImage = null!;
    public Picture[] _sideCabinetImages = [];
    public Group[] _sideLamps = [];
    public Picture[] _bgImages = [];
    public Cabinet[] _cabnets = [];
    public CustomSlotMachineParts? _customSlotMachineParts;

    private SlotMachine _slotMachine = null!;

    /// <summary>The pictures of one style.</summary>
    public sealed class Cabinet
    {
        public Styles _style;
        public Sprite? _sprite, _bezel, _topPanel;
        public Color _lamps = Color.White;

        public enum Styles
        {
            Silver = 0,
            Gold = 1,
        }
    }

    /// <summary>Dresses the cabinet in a style, if it has that one.</summary>
    public void SetSideCabinets(Cabinet.Styles style)
    {
        var look = Array.Find(_cabnets, cabinet => cabinet._style == style);
        if (look?._sprite == null)
            return;
        foreach (var side in _sideCabinetImages)
            side.Sprite = look._sprite;
        foreach (var lamp in _sideLamps.SelectMany(lamps => lamps.Node.GetAllBelow<Picture>(includeHidden: true)))
            lamp.Color = look._lamps;
        _bezel.Sprite = look._bezel;
        _topPanelImage.Sprite = look._topPanel;
    }

    /// <summary>Covers the machine's own scenery with a picture, or with none uncovers it.</summary>
    public void SetBackground(Sprite? sprite)
    {
        foreach (var image in _bgImages)
        {
            image.Sprite = sprite;
            image.Node.Active = sprite != null;
        }
    }

    protected override void OnCreated()
    {
        if (instance.Exists())
            Logger.LogError("Oops, multiple UiManagerBrisbow instances");
        instance = this;
        ReelController3D.Cabinet = this;
        JackpotCounterManager._cabinetDescription = _jackpotDescription;
        _slotMachine = SlotMachine.instance!;
        _slotMachine.OnEarlyLoad += FitMachine;
        _slotMachine.OnLoad += OnMachineLoad;
        _slotMachine.OnBeforeDisable += OnMachineLeft;
        _slotMachine.OnBetAmountChange += OnBetAmountChange;
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnEarlyLoad -= FitMachine;
        _slotMachine.OnLoad -= OnMachineLoad;
        _slotMachine.OnBeforeDisable -= OnMachineLeft;
        _slotMachine.OnBetAmountChange -= OnBetAmountChange;
        ReelSpinManager.instance.OrNull()?.OnQuickStop -= EndLaughingHead;
        if (instance != this)
            return;
        instance = null;
        ReelController3D.Cabinet = null;
    }

    // Before the theme's scene is made, since its views remember places.
    private void FitMachine()
    {
        var setup = _slotMachine._themeConfig?._themeSpecificUIObjectPrefab?.Get<CustomBrisbowUiSetup>();
        var middle = setup?._windowMiddle ?? _windowPlace;
        var size = setup?._windowSize ?? _greatestWindow;
        var scale = Math.Min(1, _greatestWindow.Y / size.Y);
        var place = _windowPlace - middle * scale;
        if (setup?._placesItself == true)
        {
            scale = setup._ownScale;
            place = setup._ownOffset;
        }
        _slotMachine.FitReels(place, scale);
        _body.SetParent(_slotMachine._reelsHolder, keepWorldPlace: false);
        _body.LocalPosition = new Vector3(middle, 0);
        _body.LocalScale = new Vector3(1 / scale, 1 / scale, 1);
        Surround(size * scale);
        SetSideCabinets(setup?._cabinetStyle ?? Cabinet.Styles.Gold);
        SetBackground(null);
        SetThemeVfx(machine: null, reels: null, symbols: null, Color.White);
    }

    private void Surround(Vector2 window)
    {
        _backing.Size = window + new Vector2(BEZEL);
        _bezel.Size = window + new Vector2(2 * BEZEL);
        _left.LocalPosition = new Vector3(-window.X / 2, 0, 0);
        _right.LocalPosition = new Vector3(window.X / 2, 0, 0);
        _top.LocalPosition = new Vector3(0, window.Y / 2, 0);
        _foot.LocalPosition = new Vector3(0, -window.Y / 2, 0);
        _glow.Surround(window);
    }

    private void OnMachineLoad(SlotMachineThemeConfig theme)
    {
        _customSlotMachineParts?.ApplyTheme(theme);
        if (ReelSpinManager.instance.OrNull() is { } reels)
        {
            reels.OnQuickStop -= EndLaughingHead;
            reels.OnQuickStop += EndLaughingHead;
            reels._audio.SetCabinetSound(ReelSpinSFX.VOChance, theme._chance);
        }
        AnimateCredits(false, force: false);
        AnimateLevel(false);
        // Others hear of the load later: the controls, which start a jackpot, and drums, which put the glow out.
        Tweens.After(this, 0, () =>
        {
            SetMachineVfx(_restingVfx);
            if (!_bonusRoot.Node.ActiveInTree)
                HideBonusArea();
        });
    }

    private void OnMachineLeft()
    {
        RemoveAnimations();
        ReelSpinManager.instance.OrNull()?._audio.RemoveCabinetSounds();
        HideTopInfoPanel();
        ToggleDimmedJackpotImage(true);
        AnimateCredits(false, force: false);
        AnimateLevel(false);
    }
}
