using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>The id of every machine that the content has, so that a new one is tested by itself.</summary>
    public static TheoryData<string> MachineIds => [.. Directory.GetDirectories(Path.Combine(GameContent.Find(), "..", "..", "content", "machines"))
        .Where(folder => File.Exists(Path.Combine(folder, "theme.json"))).Select(folder => Path.GetFileName(folder)).Order()];

    /// <summary>Sets the smallest or the greatest bet that any level has.</summary>
    public void BetOfAllLevels(bool greatest)
    {
        var model = Machine._model!;
        model._betAmounts = BetAmountManager.GetBetAmountsForLevelAndTheme(greatest ? 200 : 1, Machine._themeId, false)!;
        model._currentBetAmountIndex = greatest ? model._betAmounts.Length - 1 : 0;
    }

    /// <summary>Opens the paytable from the top bar, turns through all of its pages and closes it.</summary>
    public void ReadPaytable(Action<PaytablePage, int> read)
    {
        Click(LobbyTopBar.instance._paytableButton!);
        var paytable = Window<Paytable>();
        for (var number = 0; number < paytable._pages.Count; number++)
        {
            read(paytable._pages[paytable._currentPage], number);
            Click(paytable._forwardButton!);
            Wait(0.3);
        }
        paytable.Hide();
        UntilFree();
        Wait(0.2);
    }
}
