using System.Text.RegularExpressions;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>The gifts that whoever runs the server has written down, read afresh for every answer.</summary>
internal sealed partial class GiftList(GameServerOptions options)
{
    private const string Everybody = "all";

    private static readonly Dictionary<string, int> Prizes = new() { ["coins"] = 1001, ["experience"] = 1002, ["vip"] = 1050, ["keys"] = 1052 };

    /// <summary>Those that are meant for a player, claimed or not.</summary>
    public IEnumerable<FreeGifts> For(Sql sql, string guid)
    {
        var file = Path.Combine(options.ContentFolder, "gifts.txt");
        if (!options.GivesListedGifts || !File.Exists(file))
            yield break;
        var name = Accounts.OfPlayer(sql, guid)?.Name;
        foreach (var line in TuningFiles.Lines(file))
        {
            if (line.Split(',', 5, StringSplitOptions.TrimEntries) is not [var id, var who, var kind, var amount, var words]
                || !Id().IsMatch(id) || !Prizes.TryGetValue(kind, out var prize) || !ulong.TryParse(amount, out var quantity))
                options.Log?.Invoke($"gifts.txt: skipped the gift \"{line.Split(',')[0]}\": a line is id, who, prize, quantity, words");
            else if (who == Everybody || who == guid || who.Equals(name, StringComparison.OrdinalIgnoreCase))
                yield return new() { guid = guid, giftGuid = id, prizeId = prize, quantity = quantity, giftDescription = words, isAdmin = true, createdDate = options.UtcNow() };
        }
    }

    [GeneratedRegex("^[a-z0-9-]+$")]
    private static partial Regex Id();
}
