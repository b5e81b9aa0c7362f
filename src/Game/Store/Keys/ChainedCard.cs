/*
 * Stages the card of a locked machine: Set puts up the poster, Rattle answers a failed try, and
 * Open plays the unlocking as a routine its caller can wait for. Open leaves the chains and
 * padlock faded out and the keys inactive, and nothing here brings them back.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A machine's poster behind chains and a padlock.</summary>
public class ChainedCard : Component
{
    private const float KEY_FLIGHT = 0.45f;
    private const float SECONDS_BETWEEN_KEYS = 0.18f;

    public Picture _poster = null!;
    public Picture _chains = null!;
    public Group _padlock = null!;
    public Node _shackle = null!;
    public Node _keyhole = null!;
    public Particles _sparks = null!;

    /// <summary>Shows a machine's poster, and what its card in the lobby lays on it.</summary>
    public void Set(string theme)
    {
        _poster.Sprite = ResourcesHelper.LoadPoster(theme);
        _poster.Enabled = _poster.Sprite != null;
        // Laid on before, or there is no lobby with cards.
        if (_poster.Node.ChildCount > 0 || GameSettings.instance._lobby is not { } lobby)
            return;
        var card = Assets.TryLoad<Template>(lobby.GetLobbyCardResourceName(theme))?.Get<ThemeSelectorCard>();
        card?._unlockPrefab?.Spawn(_poster.Node).SetLayerInTree(Node.Layer);
    }

    /// <summary>Shakes the padlock, which holds.</summary>
    public void Rattle()
    {
        GlobalSounds.Play(sounds => sounds._themeLockedSound);
        // Finishes a shake or punch still running, so that quick presses don't start from a
        // displaced padlock.
        Tween.Kill(_padlock.Node, complete: true);
        _padlock.Node.Shake(6, 0.3f);
    }

    /// <summary>A routine: the keys fly into the padlock, it springs open and the chains burst.</summary>
    public IEnumerator Open(IEnumerable<Node> keys)
    {
        var padlock = _padlock.Node;
        foreach (var key in keys)
        {
            // A key may still be springing into its hollow; that tween must end before the flight
            // scales the same node.
            Tween.Kill(key, complete: true);
            key.TurnTo(360, KEY_FLIGHT);
            key.ScaleTo(0.5f, KEY_FLIGHT).Ease(Ease.InBack);
            UiManager.instance.GenericMoveTransformInArc(
                key, _keyhole.Position, KEY_FLIGHT, arcAmount: 110, () => TakeKey(key));
            // Shorter than a flight, so keys overlap: three of them leave at 0, 0.18 and 0.36
            // seconds, and the first lands at 0.45.
            yield return Wait.Seconds(SECONDS_BETWEEN_KEYS);
        }
        // Counted from 0.18 seconds after the last key left, so it has landed before the lock
        // springs.
        yield return Wait.Seconds(KEY_FLIGHT);
        GlobalSounds.Play(sounds => sounds._unlockLockSpin);
        yield return padlock.Shake(5, 0.35f);
        GlobalSounds.Play(sounds => sounds._unlockUnlock);
        yield return _shackle.MoveLocalYTo(26, 0.2f).Relative().Ease(Ease.OutBack);

        // From here the effects run side by side. The longest end after 0.5 seconds, among them
        // the padlock's fade (0.3 delay plus 0.2), so the closing wait of one second outlasts them
        // all.
        _sparks.Burst(48);
        _chains.Node.ScaleTo(1.3f, 0.35f).Ease(Ease.OutCubic);
        _chains.FadeTo(0, 0.35f).Ease(Ease.OutCubic);
        padlock.MoveLocalYTo(-150, 0.5f).Relative().Ease(Ease.InBack);
        padlock.TurnTo(-24, 0.5f).Ease(Ease.InQuad);
        _padlock.FadeTo(0, 0.2f).Delay(0.3f);
        _poster.ColorTo(Color.White, 0.3f);
        _poster.Node.PunchScale(new Vector3(0.07f), 0.45f);
        yield return Wait.Seconds(1);
    }

    private void TakeKey(Node key)
    {
        key.Active = false;
        GlobalSounds.Play(sounds => sounds._unlockKeyHit);
        _sparks.Burst(6);
        Tween.Kill(_padlock.Node, complete: true);
        _padlock.Node.PunchScale(new Vector3(0.12f), 0.16f);
    }
}
