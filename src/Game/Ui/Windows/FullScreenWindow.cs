using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The base of every window: it registers on the window stacks and plays its way in and out.</summary>
public partial class FullScreenWindow : Component, iWindow
{
    private const float NEAREST_DEPTH = -2000;

    /// <summary>Every button under the window; they sleep while it is on its way.</summary>
    public SpriteButton[] _buttonsToDisableOnClose = [];

    public float _showTime = 0.5f;
    public float _hideTime = 0.3f;
    public float _blackAlpha = 0.8f;

    /// <summary>Factor on the final size on screens narrower than widescreen.</summary>
    public float _tabletSizeAdjustment = 1;

    public Vector3 _finalSize;

    /// <summary>In a template the offset from the screen's middle; once started, the place itself.</summary>
    public Vector3 _finalPos;

    public Vector3 _hideSize = new(0, 0, 1);

    /// <summary>Shows the window once it is ready and destroys it when closed; false keeps it in the scene.</summary>
    public bool _showImmediately = true;

    /// <summary>The start hook itself says that loading is done.</summary>
    public bool _autoShow;

    public TransitionType _transitionIn = TransitionType.scale;
    public TransitionType _transitionOut = TransitionType.scale;

    /// <summary>The point that a growing window comes from and shrinks back to.</summary>
    public Node? _expandFromPosition;

    public bool _stillShowTopBar;
    public bool _closeFromBlackClick = true;
    public bool _playOpenCloseSounds = true;
    public SoundClip? _openSound;
    public bool _showBlackLayer = true;

    protected bool _shown;
    protected bool _inStateTransition;
    protected bool _waitingOneFrame;
    protected bool _ready;

    /// <summary>When the window last stood open, on the clock of <see cref="Time.Real"/>.</summary>
    protected float _windowOpenTime;

    private bool _loaded;
    private FullScreenWindowAnimator? _customAnimator;
    private Action? _onClose;
    private Action? _onOpen;

    protected override void OnCreated()
    {
        _buttonsToDisableOnClose = [.. Node.GetAllBelow<SpriteButton>(includeHidden: true)];
        if (_showImmediately)
            WindowIsShowing(this, setBlack: true);
        _customAnimator = Get<FullScreenWindowAnimator>();
    }

    protected override void OnStart()
    {
        Logger.LogDetail($"{Name}: FullScreenWindow.Start, frame={Time.Frame}, showImmediate={_showImmediately}");
        _finalPos += new Vector3(512, 384, Node.LocalPosition.Z);
        _finalPos.Z = Math.Max(_finalPos.Z, NEAREST_DEPTH);
        // Far outside the screen, until it is ready to show.
        Node.Position = new Vector3(-5000, 0, Node.LocalPosition.Z);

        if (_finalSize.X == 0 && _finalSize.Y == 0)
            _finalSize = Vector3.One;
        else if (_finalSize.Z == 0)
            _finalSize.Z = 1;
        if (!Brain._widescreen)
        {
            var scale = TabletScale();
            _finalSize *= new Vector3(scale, scale, 1);
        }

        if (_autoShow)
            DoneLoading();
    }

    /// <summary>Gives back what only this window used, and the screen too if it was destroyed while open.</summary>
    protected override void OnDestroyed()
    {
        if (BrainForPausing._appIsQuitting || !UiManager.instance.Exists())
            return;
        if (_windows.Contains(this))
        {
            FreeFrame();
            WindowIsHiding(this);
            TellClosed();
        }
        UiManager.instance.UnloadAssets(delay: 0.1f, ignoreTimer: true);
    }

    public bool Shown() => _shown;

    /// <summary>The window counts as open.</summary>
    public bool IsShown() => _shown;
    public virtual bool StillShowTopBar() => _stillShowTopBar;
    public virtual bool CanCloseFromBlackClick() => _closeFromBlackClick;
    public virtual bool IsBlackEnabled() => true;
    public virtual bool HasCustomPendingSkuMessage() => false;

    public virtual void LostFocus()
    {
    }

    public virtual void GainedFocus()
    {
    }

    public void AddOnCloseCallback(Action callback) => _onClose += callback;

    /// <summary>No longer tells when the window has closed.</summary>
    public void RemoveOnCloseCallback(Action callback) => _onClose -= callback;

    /// <summary>Tells when the window stands.</summary>
    public void AddOnOpenCallback(Action callback) => _onOpen += callback;

    /// <summary>No longer tells when the window stands.</summary>
    public void RemoveOnOpenCallback(Action callback) => _onOpen -= callback;

    /// <summary>Switches the backdrop; a window that flips into the next one leaves it alone.</summary>
    public virtual void SetBlackStatus(bool status)
    {
        if (_transitionOut != TransitionType.flip)
            UiManager.instance.OrNull()?.SetBlackStatus(status && _showBlackLayer, animated: true,
                duration: status ? _showTime : _hideTime, delay: 0, _blackAlpha);
    }

    /// <summary>Switches all buttons of the window.</summary>
    public virtual void SetButtonStatus(bool status)
    {
        foreach (var button in _buttonsToDisableOnClose)
            if (button.Exists())
                button.Enabled = status;
    }

    /// <summary>Lets all buttons of the window be seen, and so touched, through a camera.</summary>
    public void SetButtonsToCamera(Camera camera)
    {
        foreach (var button in _buttonsToDisableOnClose)
            button.Node.SetLayerInTree(BitOperations.TrailingZeroCount(camera.LayerMask));
    }

    // A tablet shows everything smaller; a window wins that back as far as the screen's width lets it.
    private float TabletScale()
    {
        // Room for what stands out at the sides of the box, such as the close button.
        const float TRIMMINGS = 120;
        var room = Node.Box is { } box ? Stage.DesignSize.X / (box.Width * _finalSize.X + TRIMMINGS) : 1;
        return Math.Min(Stage.Spread.Y * _tabletSizeAdjustment, Math.Max(1, room));
    }

    // Destroyed, disabled or switched off by someone else while a transition waited.
    private bool IsGone => !IsLive;
}
