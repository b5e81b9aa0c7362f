namespace Quillmarsh.Game;

/// <summary>What every symbol of the machine pays.</summary>
public partial class Paytable : FullScreenWindow
{
    public static Paytable? instance;

    /// <summary>What a machine's bonus game is called in texts.</summary>
    public static string GetBonusGameName(SlotMachineThemeConfig theme) =>
        theme._bonusGameType is SlotMachineBonusGameType.OldBonus or SlotMachineBonusGameType.Pachinko ? "pachinko"
        : theme._genericMiniGamePrefab?.Get<MiniGameBase>()?._name is { Length: > 0 } name ? name
        : theme._name;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    /// <summary>Opened by itself when the machine was entered.</summary>
    public bool _themeStart;

    public void SetPageToLayout(PaytablePage.Layout layout, int numPageSkips)
    {
    }
}
