using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// A press spins, holding it goes on spinning, and a short tap ends that.
public partial class UiManagerSlotMachine
{
    /// <summary>Seconds after which a held button spins on by itself.</summary>
    public const float AUTO_SPIN_REQUIRED_BUTTON_TIME = 1;

    private const string SPIN = "SPIN!";

    public SpriteButtonWrapper? _spinButton;
    public SortGroup? _spinButtonCanvas;
    public TextBoxProxy? _spinButtonText;
    public TextBoxProxy? _spinButtonSubText;

    /// <summary>The hint under the spin button.</summary>
    public TextBoxProxy? _autospinLabel;
    public Particles? _autoSpinFX;

    /// <summary>What the spin button looks like while a press would stop the reels.</summary>
    public Sprite? _stopSprite;
    public Sprite? _stopPressedSprite;

    private Routine? _spinButtonCor;
    private (Sprite? Normal, Sprite? Pressed)? _spinLook;
    private float _spinButtonDownTime;

    /// <summary>Spins when the spin button goes down.</summary>
    [Bindable]
    public void Handle_spinButtonButtonDownEvent() => Handle_spinButtonButtonDownEventInternal(fromSpinButton: true);

    /// <summary>Spins; only the button itself, not a pull at the reels, can be held.</summary>
    public void Handle_spinButtonButtonDownEventInternal(bool fromSpinButton)
    {
        ButtonSpinReels();
        _spinButtonCor?.Stop();
        // While a newer record is being fetched, a press leads to the lobby instead.
        if (_slotMachine._allowAutoSpin && fromSpinButton && UiManager.instance.InSlotMachine)
            _spinButtonCor = StartRoutine(Handle_spinButtonButtonAutoFireEvent());
    }

    /// <summary>Ends auto-spin when the spin button comes up after a short tap.</summary>
    [Bindable]
    public void Handle_spinButtonButtonUpEvent()
    {
        _spinButtonCor?.Stop();
        if (_slotMachine._allowAutoSpin && _spinButtonDownTime < AUTO_SPIN_REQUIRED_BUTTON_TIME)
            _slotMachine.SetAutoSpin(false);
    }

    /// <summary>Spins now, or as soon as the machine is free.</summary>
    [Bindable]
    public void ButtonSpinReels()
    {
        _slotMachine._triedToSpin = true;
        UiManager.instance.SpinReels();
    }

    public void SetSpinButtonTexts(string mainText, string subText)
    {
        _spinButtonText?.text = mainText;
        _spinButtonSubText?.text = subText;
    }

    /// <summary>Gives the spin button back the words of a paid spin.</summary>
    public void ResetSpinButtonText()
    {
        SetSpinButtonTexts(SPIN, _slotMachine.GetSpinButtonSubText());
        SetSpinSubText(_slotMachine.GetSpinButtonSubText());
    }

    /// <summary>Writes the hint under the spin button.</summary>
    public void SetSpinSubText(string subText)
    {
        _autospinLabel?.text = subText;
        if (!_freeSpinAreaEnabled)
            _spinButtonSubText?.text = subText;
    }

    /// <summary>Makes the spin button a stop button while a press would stop the reels or auto-spin.</summary>
    public void ShowSpinLook()
    {
        var button = _spinButton?._button;
        var picture = button?.Picture;
        if (_stopSprite == null || button == null || picture == null)
            return;
        _spinLook ??= (button.NormalSprite ?? picture.Sprite, button.PressedSprite);
        var stops = _slotMachine._isAutoSpinning || _slotMachine._isSpinning && _slotMachine._allowForceStop;
        button.NormalSprite = stops ? _stopSprite : _spinLook.Value.Normal;
        button.PressedSprite = stops ? _stopPressedSprite : _spinLook.Value.Pressed;
        picture.Sprite = button.IsPressed ? button.PressedSprite : button.NormalSprite;
    }

    // Waits until the button has been held long enough, and starts auto-spin.
    private IEnumerator Handle_spinButtonButtonAutoFireEvent()
    {
        _spinButtonDownTime = Time.Delta;
        while (_spinButtonDownTime < AUTO_SPIN_REQUIRED_BUTTON_TIME)
        {
            yield return null;
            _spinButtonDownTime += Time.Delta;
        }
        // The press may have opened the store: what is bought there must not be spun away unasked.
        if (!_slotMachine.IsSpinningOrEndOfSpin && !_slotMachine._model!.CanPayForSpin())
            yield break;
        _slotMachine.SetAutoSpin(true);
        if (_autoSpinFX.Exists() && !GameSettings.instance._isMoonbrook)
        {
            _autoSpinFX.Clear();
            _autoSpinFX.Play();
        }
    }
}
