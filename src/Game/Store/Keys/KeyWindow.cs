using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Opens a locked machine for keys, and sells keys to who has too few.</summary>
public class KeyWindow : ShelfWindow
{
    public ChainedCard _machine = null!;
    public Label _need = null!;

    /// <summary>Tells where keys come from.</summary>
    public Label _source = null!;
    public KeySlots _slots = null!;

    /// <summary>The two faces of one button.</summary>
    public Node _openButton = null!;
    public Node _lockedButton = null!;

    /// <summary>The pictures of the offers, the smallest first.</summary>
    public Sprite[] _offers = [];

    private string _theme = "";
    private UITileNew? _tile;
    private bool _isOpening;

    /// <summary>The player has paid for the machine here.</summary>
    public bool HasUnlocked { get; private set; }

    protected override TrackingEventType Kind => TrackingEventType.unlock_machine;

    protected override string Refer => _theme;

    protected override bool IsBusy => _isOpening || base.IsBusy;

    private static KeyManager Keys => Brain.instance._keyManager!;

    /// <summary>Shows a locked machine, its price and the keys on sale.</summary>
    public void Set(string theme, int keyCost, bool hasEnoughKeys, UITileNew tile)
    {
        _theme = theme;
        _tile = tile;
        _machine.Set(theme);
        _slots.Lay(keyCost);
        _need.Text = $"It takes {Counted(keyCost)}. You have {Keys._keys:N0}.";
        var levelWithKeys = hasEnoughKeys ? null : Brain.instance._levelUpModel?.NextLevelWith(TreasurePrizeType.Key);
        _source.Text = levelWithKeys != null
            ? $"Level {levelWithKeys} brings new keys."
            : "Keys open a machine at once.";
        _openButton.Active = hasEnoughKeys;
        _lockedButton.Active = !hasEnoughKeys;
        var packages = Store.GetKeyPackages().Take(_offers.Length).ToArray();
        for (var i = 0; i < packages.Length; i++)
        {
            var amount = Counted(IAPManager.GetKeysForSku(packages[i].sku)).ToUpperInvariant();
            var isBest = i == packages.Length - 1;
            AddCard(i, packages.Length).Set(packages[i], _offers[i], amount, isBest, bonus: null);
        }
    }

    /// <summary>Pays and opens; without enough keys the padlock only rattles.</summary>
    [Bindable]
    public void OpenButtonClicked()
    {
        // The window is busy or on its way.
        if (!CanHide(overrideAdvance: false))
            return;
        HasUnlocked = Keys.PayAndUnlockTheme(_theme, onThemeUnlock: null);
        if (HasUnlocked)
            StartRoutine(OpenMachine());
        else
            _machine.Rattle();
    }

    protected override void BeforeShow()
    {
        base.BeforeShow();
        LobbyTopBar.instance.OrNull()?.MoveKeyManagerToTop();
        _slots.Fill(Keys._keys, 0.7f * _showTime);
    }

    protected override void BeforeClose() => LobbyTopBar.instance.OrNull()?.RestoreKeyManager();

    private static string Counted(int keys) => keys == 1 ? "1 key" : $"{keys:N0} keys";

    private IEnumerator OpenMachine()
    {
        _isOpening = true;
        SetButtonStatus(false);
        _need.Text = "It's yours. Enjoy!";
        yield return _machine.Open(_slots.Keys);
        if (_tile.Exists())
            UiManager.instance.EnterThemeDelayed(_tile);
        Hide(overrideAdvance: true);
    }
}
