using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The lamp in a cabinet's button. It alone writes its picture, which must not be the button's own.</summary>
public sealed class CustomSlotMachineButton : Component
{
    /// <summary>The lamp's picture; in the template it shows the lit look.</summary>
    public Picture? _targetGraphic;
    public Sprite? _pressedSprite;
    public Sprite? _disabledSprite;
    public Sprite? _disabledPressedSprite;

    /// <summary>The looks while the machine spins by itself, used only if all four are set.</summary>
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

    /// <summary>Lights or darkens the lamp for good.</summary>
    public void SetHighlighted(bool lit)
    {
        _highlighted = lit;
        _blinking = false;
        OnHighlightToggled.Raise(lit);
    }

    /// <summary>Blinks with some seconds of light and of dark; a lamp that blinks already keeps its phase.</summary>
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

    /// <summary>Stops blinking, and leaves the lamp as it is now.</summary>
    public void StopBlinking() => _blinking = false;

    /// <summary>Lets the button look pressed, whatever the finger does.</summary>
    public void SetPressedOverride(bool pressed) => _pressedOverride = pressed;

    protected override void OnCreated()
    {
        _normalSprite = _targetGraphic!.Sprite;
        _useAutoSpinsSprites = _normalSpriteAutoSpin != null && _pressedSpriteAutoSpin != null
            && _disabledSpriteAutoSpin != null && _disabledPressedSpriteAutoSpin != null;
        _button = Get<Button>()!;
        _button.Clicked += () => OnClick.Raise(this);
        _button.Pressed += Press;
        _button.Released += Release;
    }

    protected override void OnUpdate()
    {
        if (_blinking)
            Blink();

        // A button that the machine has greyed out is dark, whatever its lamp was told.
        var lit = _highlighted && _button.Interactable;
        _targetGraphic!.Sprite = ChooseSprite(_pressed || _pressedOverride, lit) ?? _normalSprite;
        _toggleObject?.Active = lit;
    }

    private void Blink()
    {
        _blinkTime += Time.Delta;
        if (_blinkTime < (_isInLitPhase ? _onTime : _offTime))
            return;
        _isInLitPhase = !_isInLitPhase;
        _highlighted = _isInLitPhase;
        _blinkTime = 0;
    }

    private Sprite? ChooseSprite(bool pressed, bool lit)
    {
        var machine = SlotMachine.instance;
        if (_useAutoSpinsSprites && machine?._isAutoSpinning == true)
        {
            if (pressed)
                return lit ? _pressedSpriteAutoSpin : _disabledPressedSpriteAutoSpin;
            return lit ? _normalSpriteAutoSpin : _disabledSpriteAutoSpin;
        }
        if (pressed)
            return lit ? _pressedSprite : _disabledPressedSprite;
        if (lit)
            return _normalSprite;
        var wouldStop = machine?._isSpinning == true && machine._allowForceStop;
        return wouldStop && _stopSprite != null ? _stopSprite : _disabledSprite;
    }

    private void Press()
    {
        _pressed = true;
        if (_stopHighlightOnPress && !_pressedOverride)
            _highlighted = false;
        AudioPlayer.instance.OrNull()?.PlayRandomSoundEffect(_clickSounds);
        OnPressedToggled.Raise(true);
    }

    private void Release()
    {
        _pressed = false;
        OnPressedToggled.Raise(false);
    }
}
