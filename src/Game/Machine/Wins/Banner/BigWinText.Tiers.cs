namespace Quillmarsh.Game;

public partial class BigWinText
{
    /// <summary>How big a win is. A banner that shows a caller's own message has None.</summary>
    public enum BigWinType
    {
        Big, Mega, Epic, None,
    }

    /// <summary>The tier of a win that is <paramref name="winWager"/> times the bet.</summary>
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
