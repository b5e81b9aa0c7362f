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
        return list == null ? BigWinType.Big
            : winWager > list._epicWinAmount ? BigWinType.Epic
            : winWager > list._megaWinAmount ? BigWinType.Mega
            : BigWinType.Big;
    }
}
