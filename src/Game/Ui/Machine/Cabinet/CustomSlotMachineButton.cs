using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The lamp in a cabinet's button. It alone writes its picture, so that picture must not be the button's own.</summary>
public sealed class CustomSlotMachineButton : Component
{
    /// <summary>Shows the lit look in the template.</summary>
    public Picture? _targetGraphic;
    public Sprite? _pressedSprite;
    public Sprite? _disabledSprite;
    public Sprite? _disabledPressedSprite;

    /// <summary>With all four set, these are shown while the machine spins by itself.</summary>
    public Sprite? _normalSpriteAutoSpin;
    public Sprite? _pressedSpriteAutoSpin;
    public Sprite? _disabledSpriteAutoSpin;
    public Sprite? _disabledPressedSpriteAutoSpin;

    /// <summary>Shown in place of the dark look while a press would stop the reels.</summary>
    public Sprite? _stopSprite;
    public SoundClip[] _clickSounds = [];

    /// <summary>Shown while the button is lit.</summary>
    public Node? _toggleObject;
    public bool _stopHighlightOnPress;
    public bool _blinking;
    public bool _highlighted = true;

    private Sprite? _normalSprite;
    private bool _useAutoSpinsSprites;
    private bool _pressed;
    private bool _pressedOverride;
    private bool _isInLitPhase;
    private float _blinkTime;
    private float _onTime;
    private float _offTime;

    public event Action<CustomSlotMachineButton>? OnClick;
    public event Action<bool>? OnPressedToggled;

    /// <summary>Raised by <see cref="SetHighlighted"/>, not by blinking.</summary>
    public event Action<bool>? OnHighlightToggled;

    public Button _button { get; private set; } = null!;

    /// <summary>Lights or darkens it for good.</summary>
    public void SetHighlighted(bool lit)
    {
        _highlighted = lit;
        _blinking = false;
        OnHighlightToggled.Raise(lit);
    }

    /// <summary>Blinks with so many seconds of light and dark; one that blinks already keeps its phase.</summary>
    public void StartBlinking(float on, float off)
    {
        if (!_blinking)
        {
            _highlighted = true;
            _isInLitPhase = true;
            _blinkTime = 0;
        }
        _onTime = on;
        _offTime = off;
        _blinking = true;
    }

    /// <summary>Stays as it is now.</summary>
    public void StopBlinking() => _blinking = false;

    /// <summary>Looks pressed whatever the finger does.</summary>
    public void SetPressedOverride(bool pressed) => _pressedOverride = pressed;

    protected override void OnCreated()
    {
        _normalSprite = _targetGraphic!.Sprite;
        _useAutoSpinsSprites = _normalSpriteAutoSpin != null && _pressedSpriteAutoSpin != null
            && _disabledSpriteAutoSpin != null && _disabledPressedSpriteAutoSpin != null;
        _button = Get<Button>()!;
        _button.Clicked += () => OnClick.Raise(this);
        _button.Pressed += Press;
        _button.Released += () => OnPressedToggled.Raise(_pressed = false);
    }

    protected override void OnUpdate()
    {
        if (_blinking && (_blinkTime += Time.Delta) >= (_isInLitPhase ? _onTime : _offTime))
        {
            _highlighted = !_isInLitPhase;
            _isInLitPhase = !_isInLitPhase;
            _blinkTime = 0;
        }

        // A button that the machine has greyed out is dark, whatever its lamp was told.
        var lit = _highlighted && _button.Interactable;
        _targetGraphic!.Sprite = ChooseSprite(_pressed || _pressedOverride, lit) ?? _normalSprite;
        _toggleObject?.Active = lit;
    }

    private Sprite? ChooseSprite(bool pressed, bool lit)
    {
        var machine = SlotMachine.instance;
        if (_useAutoSpinsSprites && machine is { _isAutoSpinning: true })
            return pressed ? lit ? _pressedSpriteAutoSpin : _disabledPressedSpriteAutoSpin : lit ? _normalSpriteAutoSpin : _disabledSpriteAutoSpin;
        if (pressed)
            return lit ? _pressedSprite : _disabledPressedSprite;
        return lit ? _normalSprite : (machine is { _isSpinning: true, _allowForceStop: true } ? _stopSprite : null) ?? _disabledSprite;
    }

    private void Press()
    {
        _pressed = true;
        if (_stopHighlightOnPress && !_pressedOverride)
            _highlighted = false;
        AudioPlayer.instance.OrNull()?.PlayRandomSoundEffect(_clickSounds);
        OnPressedToggled.Raise(true);
    }
}
