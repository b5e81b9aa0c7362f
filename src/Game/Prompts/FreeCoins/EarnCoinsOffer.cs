using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One way to earn coins; its button closes the window and goes there.</summary>
public sealed class EarnCoinsOffer : ChildDialog
{
    /// <summary>Closes the window and goes to the login.</summary>
    [Bindable]
    public void Connect() => CloseFor(() => LobbyBottomBar.instance.OrNull()?.ConnectToFB("earn coins"));

    /// <summary>Closes the window and goes to the rating.</summary>
    [Bindable]
    public void Rate() => CloseFor(() => UiManager.instance.ShowReviewScreen(popUpReview: false, delay: 0));

    private void CloseFor(Action next)
    {
        if (_parent?.CanHide(overrideAdvance: false) != true)
            return;
        FullScreenWindow.AddLastWindowHidingCallback(next);
        _parent.Hide();
    }
}
