using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>The state of a progressive jackpot after a score post.</summary>
public class ProgressiveTournamentResponse : ValidatingMessage
{
    /// <summary>The jackpot now.</summary>
    public ulong p;

    /// <summary>The jackpot as a gift, if this player has won it.</summary>
    public FreeGifts? g;

    /// <summary>Seconds after the win in which it can be collected.</summary>
    public int s;

    /// <summary>The last winner's id in the social network.</summary>
    public string? f;

    /// <summary>The last winner's name; "-101" refuses a device that is not the player's.</summary>
    public string? n;

    /// <summary>What the last winner won.</summary>
    public ulong w;

    /// <summary>The jackpot's round has ended.</summary>
    public bool e;

    /// <summary>When the last win was made.</summary>
    public DateTime t;

    public override string GetHashMessage() =>
        string.Join(',', WireText.Whole(p), g?.guid, g?.giftGuid, WireText.Whole(g?.quantity ?? 0), WireText.Whole(s),
            WireText.Date(t), n, WireText.Whole(w), e);

    public override string ToString() => e
        ? "PROGRESSIVE TOURNAMENT HAS ENDED!"
        : string.Create(CultureInfo.InvariantCulture,
            $"Prizepool: {p:N0} Got gift? {g != null} Last winner: name: {n} FBID: {f} amount: {w} "
            + $"Gift expire seconds: {s}");
}
