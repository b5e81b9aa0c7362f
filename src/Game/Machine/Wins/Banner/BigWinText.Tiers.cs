namespace Quillmarsh.Game;

public partial class BigWinText
{
    /// <summary>The tiers of a win; a text has none.</summary>
    public enum BigWinType
    {
        Big, Mega, Epic, None,
    }

    /// <summary>How big a win is, as a multiple of the bet.</summary>
    public static BigWinType GetBigWinType(float winWager)
    {
        var list = ReelSpinManager.instance?._reelSpinList;
        if (winWager > list?._epicWinAmount)
            return BigWinType.Epic;
        if (winWager > list?._megaWinAmount)
            return BigWinType.Mega;
        return BigWinType.Big;
    }
}
