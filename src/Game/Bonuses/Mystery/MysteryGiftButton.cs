/*
 * Shows the level of the next mystery gift and opens its window on a click. While enabled it
 * listens to two sources: the gift model, which decides whether the root shows and with what
 * number, and the full-screen windows, whose opening and closing switch the listed parts off and
 * on.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Names the level of the next mystery gift, and is gone after the last.</summary>
public sealed class MysteryGiftButton : Component
{
    public Label _lvlText = null!;
    public Node _root = null!;

    /// <summary>Hidden while a window is open.</summary>
    public Node[] _disableOnFswOpen = [];

    /// <summary>Opens the gift's window.</summary>
    [Bindable]
    public void OnClick() => UiManager.instance.OrNull()?.MysteryGiftButtonPressed();

    protected override void OnEnabled()
    {
        FullScreenWindow._onOtherWindowOpening += Calm;
        FullScreenWindow._onOtherWindowClosing += Stir;
        MysteryGiftModel._onMysteryGiftChanged += Show;
        // The event tells only of later changes, so the present gift is fetched once here.
        Show(MysteryGiftModel._nextGift);
        Stir();
    }

    protected override void OnDisabled()
    {
        FullScreenWindow._onOtherWindowOpening -= Calm;
        FullScreenWindow._onOtherWindowClosing -= Stir;
        MysteryGiftModel._onMysteryGiftChanged -= Show;
    }

    private void Show(MysteryGiftModel.MysteryGiftLevel gift)
    {
        // With no gift above the player's level the model yields the default, level 0, which hides
        // the root.
        _root.Active = gift.lvl > 0;
        _lvlText.Text = gift.lvl.ToString();
    }

    private void Calm(iWindow window) => Array.ForEach(_disableOnFswOpen, part => part.Active = false);

    private void Stir() => Array.ForEach(_disableOnFswOpen, part => part.Active = true);
}
