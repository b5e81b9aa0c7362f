/*
 * Shows sparks where streamed coins set out and land. MakeEffects runs once, from OnCreated, and
 * spawns one effect for starts and one for landings; Launch then plays the first as a coin leaves
 * and calls ShowHit when it arrives. Coins share these two, so each new start or landing moves the
 * effect and plays it again.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    private const float _HIT_SWELL = 0.16f;

    /// <summary>Sparks where coins land.</summary>
    public Template? _coinHitFxPrefab;

    /// <summary>Sparks where coins land on a tablet, if they differ there.</summary>
    public Template? _coinHitFxPrefabTablet;

    /// <summary>Sparks where coins set out.</summary>
    public Template? _coinStartFxPrefab;

    private CoinHitAnimation? _coinHitFx;
    private CoinHitAnimation? _coinStartFx;

    private void MakeEffects()
    {
        if (GameSettings.instance?._animationSettings._hasCreditBalanceAnimations == false)
            return;
        var tabletFx = _coinHitFxPrefabTablet ?? _coinHitFxPrefab;
        var hitFx = Brain._widescreen ? _coinHitFxPrefab : tabletFx;
        _coinHitFx = hitFx?.Spawn(Node).Get<CoinHitAnimation>();
        _coinStartFx = _coinStartFxPrefab?.Spawn(Node).Get<CoinHitAnimation>();
    }

    private void ShowHit(CreditBalance? balance, Vector3 place)
    {
        // Without a landing effect the lobby's bar does not swell either, so a MakeEffects that
        // returned early turns off both.
        if (_coinHitFx == null)
            return;
        Show(_coinHitFx, place);
        if (balance == CreditBalance.instanceTotalCredits)
            LobbyTopBar.instance.OrNull()?._coinHitFxPos.OrNull()
                ?.PunchScale(new Vector3(_HIT_SWELL), COIN_LAUNCH_INTERVAL);
    }

    private static void Show(CoinHitAnimation? effect, Vector3 place)
    {
        effect?.Node.Position = place;
        effect?.Play();
    }
}
