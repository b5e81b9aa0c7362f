/*
 * Turns the lines of gifts.txt into gifts for one player. For has Read parse each row, keeps those
 * whose second column means the player, and stamps his guid on them. The result is a lazy query
 * that asks the accounts through sql while it is enumerated, so it must be used up while that sql
 * is still good.
 */
using System.Text.RegularExpressions;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>The gifts that whoever runs the server has written down, read afresh for every answer.</summary>
internal sealed partial class GiftList(GameServerOptions options)
{
    private const string Everybody = "all";

    private static readonly Dictionary<string, int> PrizeIds = new()
    {
        ["coins"] = Prizes.Coins,
        ["experience"] = 1002,
        ["vip"] = 1050,
        ["keys"] = 1052,
    };

    /// <summary>The listed gifts that are meant for a player, claimed or not.</summary>
    public IEnumerable<FreeGifts> For(Sql sql, string guid)
    {
        if (!options.GivesListedGifts)
            return [];
        // Null for a player without an account; IsMeant tests for that first, or an unknown name
        // would match him as null equals null.
        var account = Accounts.OfPlayer(sql, guid)?.Id;
        return TuningFiles.Rows(Path.Combine(options.ContentFolder, "gifts.txt"), Read, options.Log)
            .Where(line => IsMeant(line.Who))
            .Select(line =>
            {
                line.Gift.guid = guid;
                return line.Gift;
            });

        // Only the accounts know which spellings are the same name.
        bool IsMeant(string who) =>
            who == Everybody || who == guid || account != null && Accounts.Named(sql, who)?.Id == account;
    }

    private (string Who, FreeGifts Gift) Read(string line)
    {
        // At most five columns, so the words may hold commas: "a1, all, coins, 500, Hello, marsh"
        // ends in "Hello, marsh".
        var columns = line.Split(',', 5, StringSplitOptions.TrimEntries);
        if (columns is not [var id, var who, var kind, var amount, var words]
            || !Id().IsMatch(id)
            || !PrizeIds.TryGetValue(kind, out var prize)
            || !ulong.TryParse(amount, out var quantity))
            throw new FormatException("id, who, prize, quantity, words were expected");
        var gift = new FreeGifts
        {
            giftGuid = id,
            prizeId = prize,
            quantity = quantity,
            giftDescription = words,
            isAdmin = true,
            createdDate = options.UtcNow(),
        };
        return (who, gift);
    }

    [GeneratedRegex("^[a-z0-9-]+$")]
    private static partial Regex Id();
}
