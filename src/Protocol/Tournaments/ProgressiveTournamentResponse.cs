using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>The state of a progressive jackpot after a score post.</summary>
public class ProgressiveTournamentResponse : ValidatingMessage
{
    public ulong p;
    public FreeGifts? g;
    public int s;
    public string? f;
    public string? n;
    public ulong w;
    public bool e;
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
