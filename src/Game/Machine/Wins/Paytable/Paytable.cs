namespace Quillmarsh.Game;

/// <summary>What the frame asks of the window that tells what every symbol pays, in an edition that has one.</summary>
public abstract class Paytable : FullScreenWindow
{
    public static Paytable? instance;

    /// <summary>Opened by itself when the machine was entered.</summary>
    public bool _themeStart;

    /// <summary>What a machine's bonus game is called in texts.</summary>
    public static string GetBonusGameName(SlotMachineThemeConfig theme) =>
        theme._bonusGameType is SlotMachineBonusGameType.OldBonus or SlotMachineBonusGameType.Pachinko ? "pachinko"
        : theme._genericMiniGamePrefab?.Get<MiniGameBase>()?._name is { Length: > 0 } name ? name
        : theme._name;

    /// <summary>Turns to the first page of a layout, and from there some pages on.</summary>
    public abstract void SetPageToLayout(PaytablePage.Layout layout, int numPageSkips);

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
