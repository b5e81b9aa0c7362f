namespace Quillmarsh.Server;

internal static class Schema
{
    public const string Text = """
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
        CREATE TABLE IF NOT EXISTS arrivals (
            guid TEXT PRIMARY KEY,
            ticks INTEGER NOT NULL
        ) STRICT;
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
            told INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (key, guid)
        ) STRICT;
        CREATE TABLE IF NOT EXISTS pots (
            key TEXT PRIMARY KEY,
            fed REAL NOT NULL,
            since INTEGER NOT NULL
        ) STRICT;
        CREATE TABLE IF NOT EXISTS stakes (
            key TEXT NOT NULL,
            guid TEXT NOT NULL,
            bet REAL NOT NULL,
            counted INTEGER NOT NULL,
            seen INTEGER NOT NULL,
            PRIMARY KEY (guid, key)
        ) STRICT;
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
