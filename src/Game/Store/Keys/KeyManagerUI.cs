using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts the player's keys in the top bar, and opens the window in which they are spent.</summary>
public class KeyManagerUI : Component
{
    private const float FLIGHT_TIME = 0.7f;
    private const float SECONDS_BETWEEN_KEYS = 0.3f;
    private const float ARC = 0.25f;

    public static KeyManagerUI? instance;

    /// <summary>Where keys fly to.</summary>
    public Node? _keyLocator;
    public TextBoxProxy? _keysText;
    public Template? _flyingKey;

    private KeyManager? _keyManager;

    /// <summary>Shows a number on the counter; the player's keys stay as they are.</summary>
    public void SetKeys(int keys) => _keysText?.text = keys.ToString("N0");

    /// <summary>
    /// Offers a locked machine for keys, and keys for sale while there are too few. The tile hears of an unlock when
    /// the window has closed.
    /// </summary>
    public void ShowWindow(string theme, int keyCost, bool hasEnoughKeys, UITileNew sender) =>
        UiManager.instance.ShowKeyWindow(window =>
        {
            window.Set(theme, keyCost, hasEnoughKeys, sender);
            window.AddOnCloseCallback(() =>
            {
                if (window.HasUnlocked && sender.Exists())
                    sender.OnUnlock();
            });
        });

    /// <summary>Flies keys along a curve, one after the other, and calls back when the last has landed.</summary>
    public void AnimateKeys(Vector3 from, Vector3 to, int count, float delay, Action? done)
    {
        // Brain runs it, since the counter is hidden in a machine, where keys are won all the same.
        if (count > 0 && _flyingKey != null)
            Brain.instance.StartRoutine(FlyKeys(_flyingKey, from, to, count, delay, done));
        else
            done?.Invoke();
    }

    protected override void OnCreated() => instance = this;

    protected override void OnStart()
    {
        _keyManager = Brain.instance.OrNull()?._keyManager;
        _keyManager?.OnDataChange += Show;
        SetKeys(_keyManager?._keys ?? 0);
    }

    protected override void OnDestroyed() => _keyManager?.OnDataChange -= Show;

    private void Show(bool updateView)
    {
        if (!updateView)
            return;
        SetKeys(_keyManager!._keys);
        if (_keyLocator?.ActiveInTree == true && !Tween.IsRunning(_keyLocator))
            _keyLocator.PunchScale(new Vector3(0.25f), 0.3f);
    }

    private static IEnumerator FlyKeys(Template key, Vector3 from, Vector3 to, int count, float delay, Action? done)
    {
        var way = to - from;
        // The curve rises, whichever way the keys fly.
        var bend = (from + to) / 2 + new Vector3(way.Y, -way.X, 0) * (way.X < 0 ? ARC : -ARC);
        yield return Wait.Seconds(delay);
        for (var i = 0; i < count; i++)
        {
            var flying = key.Spawn();
            flying.Position = from;
            flying.TurnTo(-360, FLIGHT_TIME);
            flying.MoveAlong([bend, to], FLIGHT_TIME).OnDone(() =>
            {
                GlobalSounds.Play(sounds => sounds._unlockKeyHit);
                flying.Destroy();
            });
            yield return Wait.Seconds(i < count - 1 ? SECONDS_BETWEEN_KEYS : FLIGHT_TIME);
        }
        done?.Invoke();
    }
}
