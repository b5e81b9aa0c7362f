using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>An on/off switch whose knob slides.</summary>
public class SlideToggleControl : Component
{
    /// <summary>The knob.</summary>
    public Button? _toggleButton;
    public Picture? _toggleImage;
    public TextBoxProxy? _textProxy;

    /// <summary>What the knob slides on; it takes clicks too, and its light shines while the switch is on.</summary>
    public Button? _track;
    public Renderer? _onLight;

    public string _onText = "On";
    public string _offText = "Off";
    public Sprite? _onToggleSprite;
    public Sprite? _offToggleSprite;
    public Vector3 _onPosition;
    public Vector3 _offPosition;
    public Ease _slideEase = Ease.InCubic;
    public float _slideTime = 0.15f;
    public bool _isOn = true;

    private Tween? _currentTween;

    /// <summary>Raised with the new state once the knob has arrived.</summary>
    public Action<bool>? _onToggle;

    protected override void OnStart()
    {
        if (_toggleButton.Exists())
            BindButton(_toggleButton);
        _track?.Clicked += Flip;
    }

    /// <summary>Takes another button for the knob.</summary>
    public void BindButton(Button button)
    {
        _toggleButton?.Clicked -= Flip;
        _toggleButton = button;
        button.Clicked += Flip;
    }

    /// <summary>Slides or jumps to a state, and tells of it if asked.</summary>
    public void SetState(bool on, bool instant, bool fireEvent)
    {
        _currentTween?.Complete();
        var place = on ? _onPosition : _offPosition;
        var glow = _onLight?.FadeTo(on ? 1 : 0, _slideTime);
        if (instant || !_toggleButton.Exists())
        {
            _toggleButton?.Node.LocalPosition = place;
            glow?.Complete();
            Arrive(on, fireEvent);
        }
        else
            _currentTween = _toggleButton.Node.MoveLocalTo(place, _slideTime).Ease(_slideEase)
                .OnDone(() => Arrive(on, fireEvent));
    }

    // A slide that is under way counts first, so that two quick clicks lead back.
    private void Flip()
    {
        _currentTween?.Complete();
        SetState(!_isOn, instant: false, fireEvent: true);
    }

    private void Arrive(bool on, bool fireEvent)
    {
        _currentTween = null;
        if (_toggleImage.Exists())
            _toggleImage.Sprite = on ? _onToggleSprite : _offToggleSprite;
        _textProxy?.text = on ? _onText : _offText;
        _isOn = on;
        if (fireEvent)
            _onToggle.Raise(on);
    }
}
