/*
 * Recounts the inbox whenever the gift manager reports a delivery or a removal, and sets the
 * pictures and the badge from that count.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The lobby's way to the inbox; it stirs and counts while gifts wait.</summary>
public sealed class DailyGiftBoxButton : Component
{
    public Node _giftStatic = null!;
    public Node _giftAnim = null!;
    public NotificationBadge? _badge;

    /// <summary>Opens the inbox out of the button.</summary>
    [Bindable]
    public void ClickGiftBoxButton()
    {
        var frame = UiManager.instance.OrNull();
        // Without a UiManager this compares null with false, so the press does nothing, just as
        // during a transition.
        if (frame?._inStateTransition == false)
            frame.ShowGiftBoxWindow(Node);
    }

    protected override void OnCreated() =>
        HelperMethods.CallAfterCondition(Follow, () => FreeGiftManager.instance.Exists());

    private void Follow()
    {
        FreeGiftManager.instance!._onFreeGiftsListUpdated += OnGiftListUpdated;
        FreeGiftManager.instance._onFreeGiftRemoved += _ => OnGiftListUpdated();
        // Deliveries made before the handlers were attached went unheard, so the first count is
        // taken here.
        OnGiftListUpdated();
    }

    private void OnGiftListUpdated()
    {
        var count = FreeGiftManager.instance!.GiftCount();
        _giftAnim.Active = count > 0;
        _giftStatic.Active = count == 0;
        _badge?.SetBadgeNumber(count);
    }
}
