using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Reminds a player who is out of coins of the bonus that waits.</summary>
public sealed class PromptBonusChestWindow : FullScreenWindow
{
    /// <summary>Where the coins set out.</summary>
    public Node _coinSpew = null!;

    /// <summary>Opens the day's bonus if that waits, and else takes the timed one.</summary>
    [Bindable]
    public void CollectGift()
    {
        if (!CanHide(overrideAdvance: false))
            return;
        if (DailyGiftController.HasGift)
            UiManager.instance.ShowDailyBonusWindow();
        else
            Bonus.instance.OrNull()?.GetBonus(_coinSpew);
        Hide();
    }

    /// <summary>Closes, and leaves the machine.</summary>
    [Bindable]
    public void GoToLobbyClicked()
    {
        if (!CanHide(overrideAdvance: false))
            return;
        AddLastWindowHidingCallback(() => UiManager.instance.ShowLobby());
        Hide();
    }
}
