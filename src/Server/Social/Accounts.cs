using System.Security.Cryptography;
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Somebody on the practice network.</summary>
internal sealed record Account(string Id, string Name, int Portrait);

/// <summary>The practice network's members. Of passwords and tokens only hashes are kept.</summary>
internal sealed class Accounts(Database database, Func<DateTime> utcNow)
{
    private const int HashRounds = 600_000;
    private const int FreeTries = 5;
    // Enough against guessing; a longer one would let a guesser keep the owner out.
    private const int LongestLockSeconds = 60;

    public const string Tables = """
        -- tries: wrong passwords in a row; greeted: the account has had the gift for its first login
        CREATE TABLE IF NOT EXISTS accounts (
            id TEXT PRIMARY KEY,
            name TEXT NOT NULL UNIQUE COLLATE NOCASE,
            portrait INTEGER NOT NULL,
            salt BLOB NOT NULL,
            hash BLOB NOT NULL,
            tries INTEGER NOT NULL DEFAULT 0,
            locked_until INTEGER NOT NULL DEFAULT 0,
            greeted INTEGER NOT NULL DEFAULT 0
        ) STRICT;
        CREATE TABLE IF NOT EXISTS sessions (
            token_hash BLOB PRIMARY KEY,
            account TEXT NOT NULL
        ) STRICT;
        """;

    // Games give up after fifteen seconds.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    // Hashing is slow on purpose; with all cores at it, nobody could save.
    private readonly SemaphoreSlim _turns = new(Math.Max(1, Environment.ProcessorCount / 2));

    public static Account? Find(Sql sql, string? id) =>
        Read(sql, "SELECT id, name, portrait FROM accounts WHERE id = $1", id);

    /// <summary>The account with this name; of the letters a to z, large and small are the same.</summary>
    public static Account? Named(Sql sql, string name) =>
        Read(sql, "SELECT id, name, portrait FROM accounts WHERE name = $1", name);

    /// <summary>The account that got this token when it logged in.</summary>
    public static Account? OfToken(Sql sql, string? token) =>
        Read(sql, "SELECT id, name, portrait FROM accounts JOIN sessions ON account = id WHERE token_hash = $1",
            HashOf(token));

    /// <summary>The account that a player has connected.</summary>
    public static Account? OfPlayer(Sql sql, string? guid) =>
        Read(sql, "SELECT id, name, portrait FROM accounts JOIN players ON sn_id = id WHERE guid = $1", guid);

    public static int LogOut(Sql sql, string? token) =>
        sql.Run("DELETE FROM sessions WHERE token_hash = $1", HashOf(token));

    /// <summary>
    /// Lets the owner of a name in; a name that nobody has makes a new account. Without a portrait the old one stays.
    /// A player whose save belongs to an account gets into that one, or into another that has a save too.
    /// </summary>
    public async Task<LoginReply> LogIn(string name, string password, int? portrait, string? player)
    {
        if (AccountRules.Objection(name, password) is { } objection)
            return new() { error = objection };
        if (await database.Run(sql => ExpectedOwner(sql, player, name)) is { } expected)
            return new() { error = $"This game belongs to {expected.Name}. Please use that name." };
        if (!await _turns.WaitAsync(Patience))
            return new() { error = "Many are logging in right now. Please try again." };
        try
        {
            return await Judge(name, password, portrait);
        }
        finally
        {
            _turns.Release();
        }
    }

    private async Task<LoginReply> Judge(string name, string password, int? portrait)
    {
        var (salt, wait) = await database.Run(sql => CountTry(sql, name));
        if (wait > 0)
            return new() { error = $"Too many tries. Please wait {wait} seconds." };
        // the slow part stays off the database's one thread
        var hash = Rfc2898DeriveBytes.Pbkdf2(password, salt, HashRounds, HashAlgorithmName.SHA256, 32);
        return await database.Run(sql => Admit(sql, name, salt, hash, portrait));
    }

    // The account that a player's save belongs to, if he must not leave it for the one with this name: a mistyped name
    // would make an account that takes the save with it.
    private static Account? ExpectedOwner(Sql sql, string? player, string name)
    {
        var owner = OfPlayer(sql, player);
        if (owner == null)
            return null;
        var other = Named(sql, name);
        if (other == null)
            return owner;
        var canLeave = other.Id == owner.Id
            || sql.One<long>("SELECT 1 FROM players WHERE sn_id = $1 AND json IS NOT NULL", other.Id) == 1;
        return canLeave ? null : owner;
    }

    // A try counts before it is judged, so that many at once gain nothing.
    private (byte[] Salt, long Wait) CountTry(Sql sql, string name)
    {
        var row = sql.Rows("SELECT salt, tries, locked_until FROM accounts WHERE name = $1", name).FirstOrDefault();
        if (row is not [byte[] salt, long tries, long lockedUntil])
            return (RandomNumberGenerator.GetBytes(16), 0);
        var now = utcNow().Ticks / TimeSpan.TicksPerSecond;
        var wait = lockedUntil - now;
        // A lock that ends later than any can was set while the clock was ahead.
        if (wait is > 0 and <= LongestLockSeconds)
            return (salt, wait);
        sql.Run("UPDATE accounts SET tries = $2, locked_until = $3 WHERE name = $1",
            name, tries + 1, now + Pause(tries + 1));
        return (salt, 0);
    }

    private static long Pause(long tries) =>
        tries < FreeTries ? 0 : (long)Math.Min(LongestLockSeconds, 15 * Math.Pow(2, tries - FreeTries));

    private static LoginReply Admit(Sql sql, string name, byte[] salt, byte[] hash, int? portrait)
    {
        sql.Run("INSERT OR IGNORE INTO accounts (id, name, portrait, salt, hash) VALUES ($1, $2, $3, $4, $5)",
            RandomNumberGenerator.GetHexString(16, lowercase: true), name,
            Guests.Number(name) % AccountRules.PORTRAITS, salt, hash);
        var row = sql.Rows("SELECT id, hash FROM accounts WHERE name = $1", name).FirstOrDefault();
        if (row is not [string id, byte[] known] || !CryptographicOperations.FixedTimeEquals(hash, known))
            return new() { error = "That name is taken, and this is not its password." };
        var token = RandomNumberGenerator.GetHexString(64, lowercase: true);
        sql.Run("UPDATE accounts SET tries = 0, locked_until = 0, portrait = COALESCE($2, portrait) WHERE id = $1",
            id, portrait);
        sql.Run("INSERT INTO sessions (token_hash, account) VALUES ($1, $2)", HashOf(token), id);
        return new() { id = id, token = token };
    }

    private static byte[] HashOf(string? token) => SHA256.HashData(Encoding.UTF8.GetBytes(token ?? ""));

    private static Account? Read(Sql sql, string query, object? key)
    {
        var row = sql.Rows(query, key).FirstOrDefault();
        return row is [string id, string name, long portrait] ? new(id, name, (int)portrait) : null;
    }
}
