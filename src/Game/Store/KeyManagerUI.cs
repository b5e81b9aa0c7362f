/*
 * Keeps the key counter in step with the KeyManager: OnStart subscribes Show to its changes and
 * draws the first number, which is 0 without a manager.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts the player's keys in the top bar.</summary>
public partial class KeyManagerUI : Component
{
    /// <summary>Where keys fly to.</summary>
    public Node? _keyLocator;
    public TextBoxProxy? _keysText;

    private KeyManager? _keyManager;

    public void SetKeys(int keys) => _keysText?.text = keys.ToString("N0");

    protected override void OnStart()
    {
        _keyManager = Brain.instance.OrNull()?._keyManager;
        _keyManager?.OnDataChange += Show;
        Show(true);
    }

    /// <summary>
    /// Otherwise the manager would go on calling a destroyed counter.
    /// </summary>
    protected override void OnDestroyed() => _keyManager?.OnDataChange -= Show;

    private void Show(bool updateView)
    {
        if (updateView)
            SetKeys(_keyManager?._keys ?? 0);
    }
}
