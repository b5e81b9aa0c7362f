/*
 * Holds the SQL that DatabaseFile runs at each opening, joined with the tables of Accounts and
 * WinNotices. Existing tables are left as they are, so a column added here does not reach a
 * database that already has its table. Mending a damaged file makes fresh tables from this text
 * and copies rows by position, in rowid order from both ends; it therefore relies on the column
 * order, on rowids, and on the unique keys that drop a row read twice.
 */
namespace Quillmarsh.Server;

/// <summary>The database's tables. Times are in seconds since 1970, unless they are called ticks.</summary>
internal static class Schema
{
    /// <summary>
    /// Several devices may name one player, but the player's own row names only the current device.
    /// When P moves from A to B, A's row still names P while P's row says B, so Players.OfDevice
    /// gives A a new player. A null sn_id marks a guest, and UNIQUE lets many nulls coexist; a null
    /// json means no save yet. Belongings relies on the keys with guid to notice that both players
    /// have a row for the same round. The index on scores serves searches by guid, which the
    /// primary key, led by key, does not.
    /// </summary>
    public const string Text = """
        -- version: the number that the server gave the last save; record_version: the one that the game had sent in it
        -- sn_id: the id of the player's social account, if he has one
        CREATE TABLE IF NOT EXISTS players (
            guid TEXT PRIMARY KEY,
            device_id TEXT NOT NULL,
            version INTEGER NOT NULL DEFAULT 0,
            record_version INTEGER NOT NULL DEFAULT -1,
            checksum TEXT,
            json BLOB,
            sn_id TEXT UNIQUE
        ) STRICT;
        CREATE TABLE IF NOT EXISTS devices (
            device_id TEXT PRIMARY KEY,
            guid TEXT NOT NULL
        ) STRICT;
        -- who is to be offered the server's record at his next save, because an administrator asked for that
        CREATE TABLE IF NOT EXISTS forced_syncs (
            guid TEXT PRIMARY KEY
        ) STRICT;

        CREATE TABLE IF NOT EXISTS gifts (
            guid TEXT NOT NULL,
            gift_guid TEXT NOT NULL,
            json TEXT,
            claimed INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (guid, gift_guid)
        ) STRICT;
        -- when each player was first heard of
        CREATE TABLE IF NOT EXISTS arrivals (
            guid TEXT PRIMARY KEY,
            ticks INTEGER NOT NULL
        ) STRICT;
        -- token: the game's own name for a purchase
        CREATE TABLE IF NOT EXISTS orders (
            order_id TEXT PRIMARY KEY,
            guid TEXT NOT NULL,
            token TEXT NOT NULL,
            sku TEXT NOT NULL,
            receipt TEXT NOT NULL,
            verified INTEGER NOT NULL DEFAULT 0,
            consumed INTEGER NOT NULL DEFAULT 0,
            UNIQUE (guid, token)
        ) STRICT;
        -- key: the round; bet: all that the player has bet in it; closed: he has had his prize, or gets none
        CREATE TABLE IF NOT EXISTS scores (
            key TEXT NOT NULL,
            guid TEXT NOT NULL,
            score REAL NOT NULL,
            bet REAL NOT NULL,
            closed INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (key, guid)
        ) STRICT;
        CREATE INDEX IF NOT EXISTS scores_by_player ON scores (guid, closed);
        CREATE TABLE IF NOT EXISTS results (
            key TEXT NOT NULL,
            guid TEXT NOT NULL,
            json TEXT NOT NULL,
            PRIMARY KEY (key, guid)
        ) STRICT;
        -- since: when a jackpot began anew; fed: what bets have added to it from then on
        CREATE TABLE IF NOT EXISTS pots (
            key TEXT PRIMARY KEY,
            fed REAL NOT NULL,
            since INTEGER NOT NULL
        ) STRICT;
        -- bet: all that a player has bet on a jackpot; counted: when that last grew; seen: when he was last there
        CREATE TABLE IF NOT EXISTS stakes (
            key TEXT NOT NULL,
            guid TEXT NOT NULL,
            bet REAL NOT NULL,
            counted INTEGER NOT NULL,
            seen INTEGER NOT NULL,
            PRIMARY KEY (guid, key)
        ) STRICT;
        -- the jackpots that were won, each with the bets that had fed it
        CREATE TABLE IF NOT EXISTS jackpots (
            number INTEGER PRIMARY KEY,
            key TEXT NOT NULL,
            guid TEXT NOT NULL,
            amount REAL NOT NULL,
            bets REAL NOT NULL,
            won INTEGER NOT NULL
        ) STRICT;
        CREATE TABLE IF NOT EXISTS reports (
            number INTEGER PRIMARY KEY,
            kind TEXT NOT NULL,
            checksum TEXT NOT NULL,
            json BLOB NOT NULL,
            UNIQUE (kind, checksum)
        ) STRICT;
        """;
}
