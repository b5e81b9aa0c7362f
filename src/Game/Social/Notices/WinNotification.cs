/*
 * Shows one win at a time in a sliding banner. The player's own wins enter through
 * ShowWinNotifAfterBigWin, others' through ShowNextNotification; both reach Show, which stops the
 * running routine and starts ShowCor. That routine clears the old banner away, fills in the new
 * one, waits a little for a picture, slides in, stays and slides out. The panel's active flag
 * doubles as _isShowing, which CanShowNotif reads before it lets the next win of the feed come.
 * OnCreated must run first, since all slides are reckoned from the place it records.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The banner that comes in from the left, beside the reels, to tell of a big win.</summary>
public partial class WinNotification : Component
{
    private const float SLIDE_TIME = 0.5f, PICTURE_PATIENCE = 3;
    private const string _defaultCaption = "Marsh Friend";

    public static WinNotification? instance;

    public NotifSkin[] _skins = [];
    public Node _panel = null!;

    /// <summary>The badge on the banner, which tells the kind of win.</summary>
    public Picture _banner = null!;
    public Picture _bg = null!;
    public Picture _guestImage = null!;
    public Picture _fbImage = null!;
    public TextBoxProxy _name = null!;
    public Label _theme = null!;
    public TextBoxProxy _coinAmount = null!;

    /// <summary>How far outside its place the banner hides.</summary>
    public float _hideOffset = 200;

    /// <summary>
    /// Counted from the end of the slide in, and cut short as soon as MustGiveWay turns true.
    /// </summary>
    public float _showTimeSeconds = 4;

    /// <summary>
    /// The panel's laid-out position, read once in OnCreated before the panel is moved aside.
    /// </summary>
    private Vector2 _place;
    private Routine? _showing;
    private Tween? _currentSlideTween;
    private Node? _download;
    /// <summary>
    /// Read by SetData and MustGiveWay, so ShowCor sets it before it uses either.
    /// </summary>
    private bool _isOwn;

    /// <summary>The banner is out, or on its way.</summary>
    public bool _isShowing => _panel.Active;

    /// <summary>Tells of the player's own win at once, in place of any other.</summary>
    /// <param name="preText">The mark-up of the icon before diamonds.</param>
    public static void ShowWinNotifAfterBigWin(
        ulong winAmount, string themeName, NotifType type, string preText = "") =>
        instance.OrNull()?.Show(new WinNotif
        {
            fbId = SocialNetworkFacebook.UserId,
            name = DataPersister._FirstName,
            displayName = themeName,
            win = winAmount,
            type = type,
        }, isOwn: true, preText);

    protected override void OnCreated()
    {
        instance = this;
        _place = _panel.Box!.AnchoredPosition;
        _panel.Box.AnchoredPosition -= new Vector2(_hideOffset, 0);
        _panel.Active = false;
    }

    private void Show(WinNotif notif, bool isOwn, string preText = "")
    {
        // Stopping the routine leaves the panel active wherever it was, and by that ShowCor knows
        // that it must slide an old banner out first.
        _showing?.Stop();
        _showing = StartRoutine(ShowCor(notif, isOwn, preText));
        // The player's own wins count as well, so each of them also puts off the next banner from
        // the feed.
        CountShown();
    }

    private IEnumerator ShowCor(WinNotif notif, bool isOwn, string preText)
    {
        if (_isShowing)
            yield return Slide(_place.X - _hideOffset);
        _panel.Active = true;
        _isOwn = isOwn;
        SetData(notif, isOwn ? "You!" : "Guest", preText);
        var endOfPatience = Time.Now + PICTURE_PATIENCE;
        // Without a Facebook id SetData leaves no live download, so this wait ends at once;
        // otherwise it lasts until the sprite is there or 3 seconds are over.
        while (_download.Exists() && _fbImage.Sprite == null && Time.Now < endOfPatience)
            yield return null;
        // Decided once per banner: a picture that comes after the wait stays hidden behind the
        // guest's.
        _fbImage.Enabled = _fbImage.Sprite != null;
        _guestImage.Enabled = !_fbImage.Enabled;
        // The player's own win waits until it can be seen; another's is dropped.
        while (isOwn && MustGiveWay)
            yield return null;
        // When another's win is dropped here, the wait below ends at once for the same reason, and
        // the panel is switched off without having come in.
        if (!MustGiveWay)
            yield return SlideIn();
        var end = Time.Now + _showTimeSeconds;
        while (Time.Now < end && !MustGiveWay)
            yield return null;
        yield return Slide(_place.X - _hideOffset);
        _panel.Active = false;
    }

    /// <summary>
    /// "&amp;&amp;" binds before "||": a full-screen window drives out any banner, while the
    /// player's winning drives out only those of others.
    /// </summary>
    private bool MustGiveWay =>
        UiManager.instance?._currentFullScreenWindow != null || !_isOwn && Notices.IsPlayerWinning;

    private void SetData(WinNotif notif, string noFacebookName, string preText)
    {
        var name = AccountRules.Shown(notif.name);
        if (name.IsEmpty())
            name = _defaultCaption;
        // The name in the win counts only together with a Facebook id; without one the caller's
        // word, "You!" or "Guest", stands instead.
        _name.text = notif.fbId.IsEmpty() ? noFacebookName : name;
        // The player's own win brings its theme's name along; a win that has none is looked up by
        // its machine, and an unknown machine gives an empty line.
        _theme.Text = notif.displayName ?? UiManager.GetThemeLobbyConfig(notif.machine ?? "")?._name ?? "";
        _coinAmount.text = $"{preText}{notif.win:N0}";
        if (Array.Find(_skins, skin => skin._type == notif.type) is { } worn)
        {
            _banner.Sprite = worn._banner;
            _bg.Sprite = worn._bg;
            _theme.Color = worn._subTextColor;
        }
        _guestImage.Sprite = _isOwn
            ? TournamentDataManager.GetGuestSprite(DataPersister.Existing?._data?.guid)
            : TournamentDataManager.GetRandomGuestSprite();
        // The earlier loader goes before the sprite is cleared, so that it isn't left to fill
        // _fbImage with the last winner's picture.
        _download.OrNull()?.DestroyNow();
        _fbImage.Sprite = null;
        if (notif.fbId.IsEmpty())
            return;
        _download = new Node("winner's picture", Node);
        var loader = _download.Add<QuadSpriteDownload>();
        loader._image = _fbImage;
        var address = TournamentGameUiPanel.GetFacebookPicFilename(notif.fbId, large: false);
        loader.DownloadAndReplaceExternalTextureCacheToMemory(address);
    }

    /// <summary>
    /// KeepRowFree gets the panel at its final place, and only then is it moved aside. With an X of
    /// 100 and an offset of 200, and X left alone by KeepRowFree, the slide runs from -100 to 100.
    /// </summary>
    private Tween SlideIn()
    {
        var box = _panel.Box!;
        box.AnchoredPosition = _place;
        TournamentGameUiPanel.KeepRowFree(_panel, upwards: true);
        box.AnchoredPosition -= new Vector2(_hideOffset, 0);
        return Slide(_place.X);
    }

    private Tween Slide(float x)
    {
        // Show stops the routine but not its tween, so an unfinished slide must end here or two
        // would pull at the same panel.
        _currentSlideTween?.Kill();
        // Only X is replaced, which keeps the height that KeepRowFree may have chosen.
        var place = _panel.Box!.AnchoredPosition with { X = x };
        _currentSlideTween = _panel.MoveAnchoredTo(place, SLIDE_TIME).Ease(Ease.InOutCubic);
        return _currentSlideTween;
    }

    /// <summary>How the banner looks for one kind of win.</summary>
    public class NotifSkin
    {
        public NotifType _type;

        /// <summary>The kind's badge.</summary>
        public Sprite? _banner;

        /// <summary>The ribbon behind everything.</summary>
        public Sprite? _bg;

        public Color _subTextColor = Color.White;
    }
}
