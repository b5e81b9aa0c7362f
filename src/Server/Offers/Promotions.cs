/*
 * Picks the promotions to send to a player from JSON files in the content folder. For first
 * decides whether the player gets any, then has Read load and check the files, and finally drops
 * those already claimed or of no use to him. The newcomer's wait runs from the time that Meet
 * stored. A file that fails to parse or breaks a rule in FaultOf is logged and skipped, and the
 * others still count.
 */
using System.Text.RegularExpressions;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>The promotions for a player, read afresh from one file each.</summary>
internal sealed partial class Promotions(GameServerOptions options)
{
    private const byte TestMode = 2;

    private static readonly TimeSpan _newcomersPeace = TimeSpan.FromMinutes(30);

    /// <summary>Notes when a player was first heard of.</summary>
    public void Meet(Sql sql, string guid) =>
        sql.Run("INSERT OR IGNORE INTO arrivals (guid, ticks) VALUES ($1, $2)", guid, options.UtcNow().Ticks);

    /// <summary>
    /// All promotions that may concern the player. A newcomer is left in peace,
    /// except in test mode, which adds those on trial.
    /// </summary>
    public PromoInfo[] For(Sql sql, SavedRecord player, byte mode)
    {
        var arrival = sql.One<long>("SELECT ticks FROM arrivals WHERE guid = $1", player.Guid);
        // Someone who arrived at 12:00 is new at 12:29 and no longer at 12:30.
        var isNew = options.UtcNow().Ticks - arrival < _newcomersPeace.Ticks;
        if (mode != TestMode && (isNew || !options.SendsPromotions))
            return [];
        var folder = Path.Combine(options.ContentFolder, "promos");
        // Read is an iterator, so files are opened only while the result below is filled. In test
        // mode the trial promotions come first.
        var promos = Read(folder);
        if (mode == TestMode)
            promos = Read(Path.Combine(folder, "test")).Concat(promos);
        return [.. promos.Where(promo => !IsClaimed(sql, player.Guid, promo) && !IsForOwnedMachine(player, promo))];
    }

    /// <summary>
    /// The id is the file's name, so renaming a file offers its promotion again to players who have
    /// claimed it.
    /// </summary>
    private static bool IsClaimed(Sql sql, string guid, PromoInfo promo) =>
        sql.Rows("SELECT 1 FROM gifts WHERE guid = $1 AND gift_guid = $2 AND claimed = 1", guid, promo._id).Count > 0;

    // A free visit to a machine is no offer to a player who has it anyway.
    private static bool IsForOwnedMachine(SavedRecord player, PromoInfo promo)
    {
        // Also true when there are no offers at all. With several, the promotion stays, as the
        // others may still be of use.
        if (promo._comboInfo?.Count != 1)
            return false;
        var offer = promo._comboInfo[0];
        var isFree = offer._sku == null;
        return isFree && player.Machines.Any(machine =>
            $"TryEnterMachine-{machine}".Equals(offer._actions, StringComparison.OrdinalIgnoreCase));
    }

    private IEnumerable<PromoInfo> Read(string folder)
    {
        if (!Directory.Exists(folder))
            yield break;
        // GetFiles promises no order. Ordinal sorting puts "10-a" before "9-a".
        foreach (var file in Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            var id = Path.GetFileNameWithoutExtension(file);
            if (Json.TryRead<PromoInfo>(File.ReadAllText(file), out var promo, out var error) && promo != null)
            {
                // Both names must be set before FaultOf, which takes them as not null. An _id in
                // the file is overwritten, a _url is kept.
                promo._id = id;
                promo._url ??= id;
                error = FaultOf(promo);
            }
            if (promo != null && error == null)
                yield return promo;
            else
                options.Log?.Invoke($"game server: promos/{id}.json: skipped: {error}");
        }
    }

    /// <summary>
    /// Null means no fault. Refusing empty lists and null offers here lets IsForOwnedMachine read
    /// the first offer unchecked.
    /// </summary>
    private static string? FaultOf(PromoInfo promo)
    {
        if (!PlainName().IsMatch(promo._id!) || !PlainName().IsMatch(promo._url!))
            return "names are made of a-z, 0-9 and -";
        var offers = promo._comboInfo;
        if (offers != null && (offers.Count == 0 || offers.Exists(offer => offer == null)))
            return "an offer is missing";
        return null;
    }

    /// <summary>
    /// Unlike $, \z does not accept a line break at the end.
    /// </summary>
    [GeneratedRegex(@"^[a-z0-9-]+\z")]
    private static partial Regex PlainName();
}
