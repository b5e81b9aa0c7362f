using Quillmarsh.Game;

namespace Quillmarsh.Returns;

/// <summary>Names a win in the words of the theme text, which is a machine's reels.txt.</summary>
internal static class WinNames
{
    public static string KindOf(PaylineResult win) => win._processPaylineData?._algo switch
    {
        null => "scatter",
        SlotMachineSpinResolverModel.ProcessAlgorithm.WaysToPay => "ways",
        SlotMachineSpinResolverModel.ProcessAlgorithm.IslandPays => "island",
        _ => "line",
    };

    // the game shows a group's name with blanks, the theme text has none
    public static string SymbolOf(PaylineResult win) =>
        win._isGroupMatch
            ? win._groupName.Replace(" ", "")
            : SlotMachineSpinResolverModel.SymbolValueToString(win._symbol);
}
