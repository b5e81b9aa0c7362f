using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The card grows towards the player until all is dark, and the dark gives way to the machine.</summary>
public sealed class ThemeSelectorScaleAnimation : ThemeSelectorAnimation
{
    private const float GROW_TIME = 1, FADE_TIME = 0.5f, GROWTH = 6, PAYTABLE_PATIENCE = 5;

    // Low, so that the hero above the card's title comes to the middle.
    private static readonly Vector3 TARGET = new(511.42f, 216.2f, 0);

    public Picture _backBlackLayer = null!;
    public Picture _frontBlackLayer = null!;

    /// <summary>Between the two layers.</summary>
    public Node _cardRoot = null!;

    private Routine? _animation;

    public override void PlayAnimation(Node newCard, SlotMachineLobbyConfig config) =>
        _animation ??= StartRoutine(Grow(newCard));

    /// <summary>Lets the animation outlive the lobby, since the machine is yet to be faded in.</summary>
    public override void StopAnimation()
    {
        if (!IsMachineThere)
            Node.Destroy();
    }

    private IEnumerator Grow(Node card)
    {
        var copy = CopyOf(card, _cardRoot);
        copy.Position = card.Position with { Z = 0 };
        copy.LocalScale = card.WorldScale;
        copy.MoveTo(TARGET, GROW_TIME).Ease(Ease.InOutSine);
        copy.ScaleTo(copy.LocalScale * GROWTH, GROW_TIME).Ease(Ease.InCubic);
        // Dark before the machine is set up under it, half a second after the click.
        _backBlackLayer.FadeTo(1, FADE_TIME - 0.1f);
        yield return _frontBlackLayer.FadeTo(1, GROW_TIME).Ease(Ease.InQuint);
        copy.Destroy();

        yield return Wait.While(() => !IsMachineThere || SlotMachine.instance?._themeLoaded != true);
        UnloadLobby();
        var patience = Time.Now + PAYTABLE_PATIENCE;
        if (SlotMachine.instance!._themeConfig?._showPaytableOnStart == true)
            yield return Wait.While(() => UiManager.instance._currentFullScreenWindow == null && Time.Now < patience);
        _backBlackLayer.Node.Active = false;
        yield return _frontBlackLayer.FadeTo(0, FADE_TIME);
        Node.Destroy();
    }
}
