using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>A player's result in one tournament, which may still change until it is final.</summary>
public class TournamentUserScore : ValidatingMessage
{
    public string? guid;
    public string? key;
    public double score;
    public long rank;
    public bool final;
    public DateTime endDate;
    public ulong coinPrize;
    public ulong xpPrize;
    public string? machine;
    public string? displayName;

    /// <summary>The nearest better rank that wins more, counted from 1.</summary>
    public double nextPayoutLevel;
    public double nextPayoutCoins;

    /// <summary>The prize gifts as the server sends them; <see cref="ParseGifts"/> reads them.</summary>
    public string? gifts;

    /// <summary>The prize gifts that lie in the player's box already.</summary>
    public List<FreeGifts>? giftList;

    public override string GetHashMessage() =>
        string.Join(',', guid, key, WireText.Exact(score), WireText.Whole(rank), final, WireText.Date(endDate),
            WireText.Whole(coinPrize), WireText.Whole(xpPrize), gifts, machine, displayName, WireText.Whole(rid));

    /// <summary>The prize gifts that came with the result, if any.</summary>
    public FreeGiftResponse? ParseGifts() =>
        !string.IsNullOrEmpty(gifts) && Json.TryRead<FreeGiftResponse>(gifts, out var response) ? response : null;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"TournamentUserScore: tourneyKey({key}) score({score:N0}) rank({rank:N0}) coinPrize({coinPrize:N0}) "
        + $"xpPrize({xpPrize:N0}) final:{final} doesNotHaveGifts:{string.IsNullOrEmpty(gifts)}");
}
