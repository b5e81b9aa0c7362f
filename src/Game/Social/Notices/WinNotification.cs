using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The banner that comes out from under the top bar to tell of a big win.</summary>
public partial class WinNotification : Component
{
    private const float SLIDE_TIME = 0.5f;

    public static WinNotification? instance;

    public Node _panel = null!;
    public Picture _guestImage = null!;
    public Sprite[] _guests = [];
    public TextBoxProxy _name = null!;
    public TextBoxProxy _theme = null!;
    public TextBoxProxy _coinAmount = null!;

    /// <summary>How far above its place the banner hides.</summary>
    public float _hideOffset = 160;

    public float _showTimeSeconds = 4;

    private float _yShown;
    private Routine? _showing;

    /// <summary>The banner is out, or on its way.</summary>
    public bool _isShowing => _panel.Active;

    /// <summary>Tells of the player's own win at once, in place of any other.</summary>
    public static void ShowWinNotifAfterBigWin(ulong winAmount, string themeName, NotifType type) =>
        instance.OrNull()?.Show(new WinNotif { name = "You!", displayName = themeName, win = winAmount, type = type });

    protected override void OnCreated()
    {
        instance = this;
        _yShown = _panel.Box!.AnchoredPosition.Y;
        _panel.Box.AnchoredPosition += new System.Numerics.Vector2(0, _hideOffset);
        _panel.Active = false;
    }

    private void Show(WinNotif notif)
    {
        _showing?.Stop();
        _showing = StartRoutine(ShowCor(notif));
        CountShown();
    }

    private IEnumerator ShowCor(WinNotif notif)
    {
        if (_isShowing)
            yield return Slide(_yShown + _hideOffset);
        _name.text = string.IsNullOrWhiteSpace(notif.name) ? "Guest" : notif.name;
        _theme.text = notif.displayName ?? "";
        _coinAmount.text = $"{notif.win:N0}";
        _guestImage.Sprite = _guests[Dice.Shared.Next(_guests.Length)];
        _panel.Active = true;
        yield return Slide(_yShown);
        yield return Wait.Seconds(_showTimeSeconds);
        yield return Slide(_yShown + _hideOffset);
        _panel.Active = false;
    }

    private Tween Slide(float y) => _panel.MoveAnchoredTo(_panel.Box!.AnchoredPosition with { Y = y }, SLIDE_TIME).Ease(Ease.InOutCubic);
}
