using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// What a window does to the screen behind it: that darkens, and its bars take no clicks.
public partial class UiManager
{
    /// <summary>Darkens everything behind the windows; its node also takes the clicks beside them.</summary>
    public Picture? _black;
    public Picture? _white;

    /// <summary>The backdrop is on, or on its way.</summary>
    public bool _blackStatus;

    private Tween? _blackTween;

    /// <summary>Raised with the backdrop's new status.</summary>
    public event Action<bool>? _onBlackScreenChanged;

    private SpriteButtonWrapper[] _uiButtons = [];

    /// <summary>The backdrop can be seen, be it only while it fades.</summary>
    public bool IsBackdropVisible => _black.Exists() && _black.IsLive;

    /// <summary>Turns the backdrop on or off.</summary>
    public void SetBlackStatus(bool status, bool animated, float duration, float delay, float alpha)
    {
        if (_blackStatus == status)
            return;
        _blackStatus = status;
        _onBlackScreenChanged.Raise(status);
        _blackTween?.Kill();
        _blackTween = null;
        if (!_black.Exists())
            return;

        var target = _black.Color.WithAlpha(status ? alpha : 0);
        // The windows' camera draws it, whatever layer its template lies on.
        if (status || animated)
            _black.Node.Layer = Engine.Layers.Index(Layers.ui);
        _black.Get<Button>()?.Interactable = status;
        if (!animated)
        {
            _black.Node.Active = status;
            _black.Color = target;
            return;
        }
        if (status && !_black.Node.Active)
        {
            _black.Color = target.WithAlpha(0);
            _black.Node.Active = true;
        }
        Logger.LogDetail($"setting black status: {status}");
        _blackTween = _black.FadeTo(target.A, duration).Ease(Ease.Linear).Delay(delay).OnDone(() =>
        {
            if (!status)
                _black.Node.Active = false;
        });
    }

    /// <summary>Closes the window beside which the player clicked, if it lets itself be closed so.</summary>
    [Bindable]
    public void BlackClicked()
    {
        if (_currentFullScreenWindow?.CanCloseFromBlackClick() == true)
            _currentFullScreenWindow.Hide();
    }

    /// <summary>Covers the screen in white that fades.</summary>
    public void FadeFromWhite(float time, float delay)
    {
        if (!_white.Exists())
            return;
        var resting = _white.Color.A;
        Tweens.Number(_white, 1, resting, time, alpha => _white.Color = _white.Color.WithAlpha(alpha))
            .Ease(Ease.Linear).Delay(delay)
            .OnStart(() => _white.Node.Active = true)
            .OnDone(() => _white.Node.Active = false);
    }

    /// <summary>
    /// Lets the bars' buttons take clicks or not. `greysOut` makes them look so too, for when no backdrop darkens them;
    /// they stay grey until they take clicks again.
    /// </summary>
    public void SetUiButtonStatus(bool status, bool greysOut = false)
    {
        foreach (var button in _uiButtons)
            if (button.Exists())
            {
                button.Enabled = status;
                if (status || greysOut)
                    button.Interactable = status;
            }
    }

    /// <summary>The bars take clicks; false when they have no button.</summary>
    public bool GetUiButtonStatus() => Array.Find(_uiButtons, button => button.Exists())?.Enabled == true;

    /// <summary>
    /// Switches bars and controls on, or off while a window is open or a bonus game runs. A lobby that is on its way in
    /// does so itself.
    /// </summary>
    public void SetUiButtonsToProperStatus()
    {
        if (_isReturning)
            return;
        var isInBonusGame = IsMachineOn && _slotMachine!._inBonusGame;
        var free = UILobby.instance?._loaded == true && _currentFullScreenWindow == null && !isInBonusGame;
        SetUiButtonStatus(free);
        if (IsMachineOn)
            SetSlotMachineButtonStatus(free, hideBigWinMessage: true);
    }

    /// <summary>Switches the bars off for a window that shows or has the focus again.</summary>
    public void UpdateUIButtonStatusToWindow(iWindow window) => SetUiButtonStatus(false);

    /// <summary>False lifts the top bar above the backdrop.</summary>
    public void SetTopBarCanGreyOut(bool status) =>
        LobbyTopBar.instance.OrNull()?.MoveAboveBlack(!status, moveXp: true);
}
