using System.Text.RegularExpressions;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>The promotions for a player, read afresh from one file each.</summary>
internal sealed partial class Promotions(GameServerOptions options)
{
    private const byte TestMode = 2;

    private static readonly TimeSpan _peace = TimeSpan.FromMinutes(30);

    /// <summary>Notes when a player was first heard of.</summary>
    public void Meet(Sql sql, string guid) =>
        sql.Run("INSERT OR IGNORE INTO arrivals (guid, ticks) VALUES ($1, $2)", guid, options.UtcNow().Ticks);

    /// <summary>All that may concern the player; a newcomer is left in peace, except in test mode, which adds those on trial.</summary>
    public PromoInfo[] For(Sql sql, SavedRecord player, byte mode)
    {
        var isNew = options.UtcNow().Ticks - sql.One<long>("SELECT ticks FROM arrivals WHERE guid = $1", player.Guid) < _peace.Ticks;
        if (mode != TestMode && (isNew || !options.SendsPromotions))
            return [];
        var folder = Path.Combine(options.ContentFolder, "promos");
        var promos = mode == TestMode ? Read(Path.Combine(folder, "test")).Concat(Read(folder)) : Read(folder);
        return [.. promos.Where(promo => !IsClaimed(sql, player.Guid, promo) && !LendsOwnMachine(player, promo))];
    }

    private static bool IsClaimed(Sql sql, string guid, PromoInfo promo) =>
        sql.Rows("SELECT 1 FROM gifts WHERE guid = $1 AND gift_guid = $2 AND claimed = 1", guid, promo._id).Count > 0;

    private static bool LendsOwnMachine(SavedRecord player, PromoInfo promo) =>
        promo._comboInfo is [{ _sku: null } only]
            && player.Machines.Any(machine => $"TryEnterMachine-{machine}".Equals(only._actions, StringComparison.OrdinalIgnoreCase));

    private IEnumerable<PromoInfo> Read(string folder)
    {
        foreach (var file in Directory.Exists(folder)
            ? Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal).ToArray()
            : [])
        {
            var id = Path.GetFileNameWithoutExtension(file);
            if (Json.TryRead<PromoInfo>(File.ReadAllText(file), out var promo, out var error) && promo != null)
            {
                promo._id = id;
                promo._url ??= id;
                error = !PlainName().IsMatch(id) || !PlainName().IsMatch(promo._url) ? "names are made of a-z, 0-9 and -"
                    : promo._comboInfo is [] || promo._comboInfo?.Exists(combo => combo == null) == true ? "an offer is missing"
                    : null;
            }
            if (promo != null && error == null)
                yield return promo;
            else
                options.Log?.Invoke($"game server: promos/{id}.json: skipped: {error}");
        }
    }

    [GeneratedRegex(@"^[a-z0-9-]+\z")]
    private static partial Regex PlainName();
}
