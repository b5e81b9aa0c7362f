using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    /// <summary>Sparks at the balance of the top bar.</summary>
    public Template? _coinHitFxPrefab;

    /// <summary>Sparks at the spin button.</summary>
    public Template? _coinStartFxPrefab;

    private CoinHitAnimation? _coinHitFx;
    private CoinHitAnimation? _coinStartFx;

    private void ShowHit() => Show(ref _coinHitFx, _coinHitFxPrefab, LobbyTopBar.instance.OrNull()?._coinHitFxPos);

    private void ShowStart() => Show(ref _coinStartFx, _coinStartFxPrefab, SlotMachine.instance.OrNull()?._uiManagerSlotMachine.OrNull()?._spinButton.OrNull()?.Node);

    // The place is destroyed with its machine or bar, and the effect with it.
    private static void Show(ref CoinHitAnimation? effect, Template? template, Node? place)
    {
        if (!place.Exists() || GameSettings.instance?._animationSettings._hasCreditBalanceAnimations != true)
            return;
        if (!effect.Exists())
        {
            effect = template?.Spawn(place).Get<CoinHitAnimation>();
            effect?.Node.LocalPosition = Vector3.Zero;
        }
        effect?.Play();
    }
}
