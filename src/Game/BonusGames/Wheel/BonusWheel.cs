using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A wheel of prizes. It decides nothing: whoever has drawn the prize tells it where to stop.</summary>
public sealed partial class BonusWheel : Component
{
    /// <summary>What comes in and goes out; it waits <see cref="_hiddenOffset"/> away from its place.</summary>
    public Node? _body;
    public Vector2 _hiddenOffset = new(0, -800);
    public float _showTime = 0.7f;

    /// <summary>Degrees that the disc rolls on its way in.</summary>
    public float _rollIn = 90;

    /// <summary>What turns, around its own place.</summary>
    public Node? _disc;

    /// <summary>The part of the disc that bears the slices, the first at the top and the others clockwise.</summary>
    public Node? _slicesRoot;

    /// <summary>A <see cref="BonusWheelSlice"/> that points upwards from its tip.</summary>
    public Template? _slicePrefab;
    public Color[] _sliceColors = [];

    /// <summary>
    /// How many slices the drawings are made for;
    /// <see cref="_spokes"/> show only on a wheel of so many.
    /// </summary>
    public int _drawnSlices = 8;
    public Node? _spokes;

    /// <summary>
    /// The button that spins: bind its click to <see cref="Spin"/>.
    /// It waits <see cref="_spinButtonOffset"/> away from its place.
    /// </summary>
    public Button? _spinButton;
    public Vector2 _spinButtonOffset = new(0, -300);
    public float _spinButtonShowTime = 0.4f;

    private BonusWheelSlice[] _slices = [];
    private double[] _prizes = [];
    private Vector3 _bodyPlace;
    private Vector3 _spinButtonPlace;

    /// <summary>Raised when the wheel has arrived.</summary>
    public event Action? OnShowComplete;

    public IReadOnlyList<BonusWheelSlice> Slices => _slices;

    private float SliceAngle => 360f / _slices.Length;

    /// <summary>
    /// Makes one slice for each prize, the first for a jackpot if there is one,
    /// and if asked brings the wheel in.
    /// </summary>
    public void Init(double[] prizes, bool show, bool firstIsJackpot = false)
    {
        foreach (var slice in _slices)
            slice.Node.Destroy();
        _prizes = [.. prizes];
        _slices = new BonusWheelSlice[prizes.Length];
        // One or two slices would be endlessly wide.
        var width = MathF.Tan(MathF.PI / Math.Max(3, prizes.Length)) / MathF.Tan(MathF.PI / _drawnSlices);
        for (var i = 0; i < prizes.Length; i++)
        {
            var node = _slicePrefab!.Spawn(_slicesRoot);
            node.SetLayerInTree(_slicesRoot!.Layer);
            node.LocalAngle = -i * SliceAngle;
            _slices[i] = node.Get<BonusWheelSlice>()!;
            var color = _sliceColors.Length > 0 ? _sliceColors[i % _sliceColors.Length] : Color.White;
            _slices[i].Init(prizes[i], color, width, isJackpot: firstIsJackpot && i == 0);
        }
        _spokes?.Active = prizes.Length == _drawnSlices;
        if (show)
            Show();
    }

    /// <summary>Brings the wheel in.</summary>
    public void Show()
    {
        UiManagerBrisbow.instance.OrNull()?.ToggleDimmedJackpotImage(active: false);
        _body!.Active = true;
        _body.LocalPosition = _bodyPlace + new Vector3(_hiddenOffset, 0);
        Tweens.Number(this, -_rollIn, 0, _showTime, SetTurn).Ease(Ease.OutCubic);
        _body.MoveLocalTo(_bodyPlace, _showTime).Ease(Ease.OutBack).Overshoot(0.8f)
            .OnDone(() => OnShowComplete.Raise());
        GlobalSounds.Play(sounds => sounds._prizeSpinWhoosh);
    }

    /// <summary>Moves the wheel out.</summary>
    public void Hide()
    {
        HideSpinButton();
        ReleaseBackKey();
        UiManagerBrisbow.instance.OrNull()?.ToggleDimmedJackpotImage(active: true);
        _body!.MoveLocalTo(_bodyPlace + new Vector3(_hiddenOffset, 0), _showTime * 0.7f).Ease(Ease.InBack)
            .OnDone(() => _body!.Active = false);
    }

    /// <summary>Moves the spin button in; from now on the wheel can be spun, by the space and back keys too.</summary>
    public void ShowSpinButton()
    {
        if (CanSpin || _spin != null || _spinsDone >= _winningSlices.Length)
            return;
        CanSpin = true;
        TakeBackKey();
        if (_spinButton == null)
            return;
        _spinButton.Interactable = true;
        _spinButton.Node.Active = true;
        _spinButton.Node.LocalPosition = _spinButtonPlace + new Vector3(_spinButtonOffset, 0);
        _spinButton.Node.MoveLocalTo(_spinButtonPlace, _spinButtonShowTime).Ease(Ease.OutBack);
    }

    protected override void OnCreated()
    {
        _bodyPlace = _body!.LocalPosition;
        _body.Active = false;
        _spinButtonPlace = _spinButton?.Node.LocalPosition ?? default;
        _spinButton?.Node.Active = false;
    }

    protected override void OnUpdate()
    {
        if (Input.WasReleased(Key.Space))
            SpinOrHurry();
    }

    protected override void OnDestroyed()
    {
        ReleaseBackKey();
        StopSound(0.1f);
    }

    private void HideSpinButton()
    {
        CanSpin = false;
        var button = _spinButton;
        if (button?.Node.Active != true)
            return;
        button.Interactable = false;
        button.Node.MoveLocalTo(_spinButtonPlace + new Vector3(_spinButtonOffset, 0), _spinButtonShowTime)
            .Ease(Ease.InBack).OnDone(() => button.Node.Active = false);
    }

    private void TakeBackKey()
    {
        ReleaseBackKey();
        Brain.instance.OrNull()?._escapeKeyOverrideCb += SpinOrHurry;
    }

    private void ReleaseBackKey() => Brain.instance.OrNull()?._escapeKeyOverrideCb -= SpinOrHurry;
}
