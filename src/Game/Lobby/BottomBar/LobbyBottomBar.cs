using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bar below the lobby, with the bonuses and the way to the store.</summary>
public class LobbyBottomBar : Component
{
    public static LobbyBottomBar? instance;

    /// <summary>Raised when the bar has slid in.</summary>
    public static event Action? _onShowComplete;

    /// <summary>Raised when the bar has slid out.</summary>
    public static event Action? _onHideComplete;

    /// <summary>The part that slides; the node above it stays on the screen's rectangle.</summary>
    public Node _bar = null!;

    public Vector2 _hideOffset;
    public float _hideDuration = 0.25f;

    /// <summary>The buttons that are switched on and off together with the top bar's.</summary>
    public SpriteButtonWrapper[] _buttons = [];

    /// <summary>Named places that an edition's layout moves things to.</summary>
    public Node[] _uiSlots = [];

    private Vector2 _initialPos;
    private Tween? _slide;

    public bool IsHidden { get; private set; } = true;

    /// <summary>Slides in, unless it is there.</summary>
    public void Show()
    {
        if (IsHidden)
            Slide(hide: false).OnDone(static () => _onShowComplete.Raise());
    }

    /// <summary>Slides out, unless it is away.</summary>
    public void Hide()
    {
        if (!IsHidden)
            Slide(hide: true).OnDone(static () => _onHideComplete.Raise());
    }

    /// <summary>Opens the coin store out of the given button.</summary>
    [Bindable]
    public void AddCreditsButton(Node btn) => UiManager.instance.AddCreditsButton(btn, fromOutOfCoins: false);

    /// <summary>Opens the machines' panel, in an edition whose lobby is one.</summary>
    [Bindable]
    public void ShowSlotMachineSelection() => UILobbyContainer.ShowIfAny();

    /// <summary>Logs in to the social network; the text says from where, for reports.</summary>
    public void ConnectToFB(string descr, Action<string>? onError = null)
    {
        SocialNetworkFacebook.FacebookLogin(onConnected: null, onError, requirePublish: false);
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.channel)
        {
            sub1 = TrackingEventSub1.fb_connect,
            sub2 = TrackingEventSub2.button,
            sub4 = descr,
            sub6 = nameof(TrackingEventSub6.click),
            cnt = 1,
        }, sendToOurTrackingSystem: true);
    }

    protected override void OnCreated()
    {
        instance = this;
        _initialPos = _bar.Box!.AnchoredPosition;
        _bar.Box.AnchoredPosition += _hideOffset;
    }

    private Tween Slide(bool hide)
    {
        IsHidden = hide;
        _slide?.Kill();
        _slide = _bar.MoveAnchoredTo(hide ? _initialPos + _hideOffset : _initialPos, _hideDuration);
        return _slide;
    }
}
