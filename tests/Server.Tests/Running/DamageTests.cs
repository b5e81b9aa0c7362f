/*
 * Checks what becomes of the SQLite file when something goes wrong: a ruined page, a commit that
 * fails, loose file permissions, or a lock held by another program. The tests work on the server's
 * own DataFile, through ChangeFile as a second connection or through DamagePageOf on the raw
 * bytes. The latter needs the server stopped first. Restarting shows what was really stored, as
 * nothing remembered in memory survives it.
 */
using System.Text;
using Microsoft.Data.Sqlite;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public sealed class DamageTests : RunningServer
{
    /// <summary>
    /// PAGE is SQLite's usual page size. 400 gifts fill many pages, so that losing one costs only a
    /// small share.
    /// </summary>
    private const int GIFTS = 400, PAGE = 4096;

    [Fact]
    public async Task One_damaged_page_costs_no_more_than_what_stood_on_it()
    {
        using var before = await Player();
        var bought = await before.Ask<ShopPurchase>("/shop/buy", before.Form(form =>
        {
            // The game's own name for this purchase.
            form.giftGuid = "p";
            form.forcePromo = "coin1_99";
        }));
        // Makes the account here, so that the same login after the damage shows whether it
        // survived.
        await LogIn(before);
        ChangeFile(string.Concat(Enumerable.Range(0, GIFTS).Select(number =>
        {
            var json = Json.Write(new FreeGifts { giftGuid = "gift-" + number });
            return $"INSERT INTO gifts (guid, gift_guid, json) VALUES ('{before.Guid}', 'gift-{number}', '{json}');";
        })));
        // While the server runs, recent changes may still be in the side files, out of reach of
        // damage done to the main one.
        await Server.StopAsync();
        // The inner quotes matter: they match the name inside the JSON, not the bare one in the
        // gift_guid column or an index.
        DamagePageOf("\"gift-200\"");
        await Start();

        using var after = Game();
        // The new game knows no guid; its unchanged device id is enough to get the old record
        // back.
        Assert.Equal(before.Guid, (await after.Save()).gr!.guid);
        var box = (await after.Save(upload => upload.gifts = true)).gi!.freeGifts!;
        // Between 360 and 399: most gifts are saved, but at least one is gone, which proves that
        // the damage struck.
        Assert.InRange(box.Count, GIFTS * 9 / 10, GIFTS - 1);
        Assert.Contains(bought.orderId!, await after.Send("/shop/purchases", after.Form()));
        Assert.NotNull((await LogIn(after)).token);
        // The damaged file is put aside under another name, once, and not thrown away.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(DataFile)!, "*.damaged-*"));
    }

    [Fact]
    public async Task A_score_that_could_not_be_written_is_not_remembered_as_written()
    {
        using var game = await Player();
        var running = (await game.Save(upload => upload.tournaments = true)).tl!;
        var key = running.First(tournament => !tournament.IsProgressiveTournament()).key!;
        var score = new LeaderboardScore { g = game.Guid, d = game.DeviceId, k = key, s = 900, b = 5000 };
        // As on a full disk, all goes well until the end of the transaction.
        ChangeFile("""
            CREATE TABLE room (
                id INTEGER PRIMARY KEY REFERENCES room (missing) DEFERRABLE INITIALLY DEFERRED,
                missing INTEGER UNIQUE);
            CREATE TRIGGER full AFTER INSERT ON scores BEGIN INSERT INTO room (id) VALUES (1); END
            """);
        // The trigger adds a row that refers to a value of missing that is not there. As the key
        // is deferred, the insert passes and only the COMMIT fails.
        Assert.Equal("HTTP 500", await Post());

        ChangeFile("DROP TRIGGER full");
        // The same score again: a server that took it for stored after the failure would skip the
        // writing, and the restart below would lose it.
        Assert.StartsWith("{", await Post());
        await Server.StopAsync();
        await Start();
        using var later = Game();
        // Guid and version are carried over so that this game counts as the same player with an
        // up-to-date save.
        later.Guid = game.Guid;
        later.Version = game.Version;
        var list = (await later.Save(upload => upload.tournaments = true)).tl!;
        Assert.Equal(900, list.Single(tournament => tournament.key == key).yourScore);

        Task<string> Post() =>
            game.Send("/leaderboard/PostScore", new FormUrlEncodedContent(score.HashMessageAndGetForm()));
    }

    [Fact]
    public async Task Only_its_owner_may_read_the_file()
    {
        // Windows has no such permission bits, so there the test passes without checking anything.
        if (OperatingSystem.IsWindows())
            return;
        await Server.StopAsync();
        // The file is opened up to others while the server is down, so it is the start that has to
        // narrow it again.
        File.SetUnixFileMode(DataFile,
            UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead);
        await Start();
        using var game = await Player();

        var parts = Directory.GetFiles(Path.GetDirectoryName(DataFile)!, "server.db*");
        // Without side files the check below would cover the main file alone and prove too little,
        // since they hold the same data.
        Assert.True(parts.Length > 1);
        Assert.All(parts,
            part => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, new FileInfo(part).UnixFileMode));
    }

    [Fact]
    public async Task It_ends_within_seconds_though_another_program_holds_the_file()
    {
        using var game = await Player();
        using (var other = new SqliteConnection($"Data Source={DataFile};Pooling=False"))
        {
            other.Open();
            // BeginTransaction takes the write lock at once, so the server cannot write until the
            // block ends.
            using var hold = other.BeginTransaction();
            for (var save = 0; save < 3; save++)
                _ = game.Save();
            await Task.Delay(500);
            // WaitAsync throws after ten seconds, which turns a server that hangs into a failure.
            await Server.StopAsync().WaitAsync(TimeSpan.FromSeconds(10));
        }
        // The lock is gone with the block above, and the file must open again as before.
        await Start();
    }

    private async Task<TestGame> Player()
    {
        var game = Game();
        await game.SaveAsNewPlayer();
        return game;
    }

    private static async Task<LoginReply> LogIn(TestGame game)
    {
        // Name and password are fixed, so the first call makes the account and a later one gets a
        // token only if it is still there.
        var form = new FormUrlEncodedContent([new("name", "Puddlewick"), new("password", "reed-and-rush")]);
        Assert.True(Json.TryRead<LoginReply>(await game.Send("/social/login", form), out var reply));
        return reply!;
    }

    private void ChangeFile(string statements)
    {
        using var database = new SqliteConnection($"Data Source={DataFile};Pooling=False");
        database.Open();
        // One transaction makes the statements take effect together and spares a commit for each
        // of the 400 gifts. The caller leaves off the last semicolon, or adds one without harm.
        using var command = new SqliteCommand("BEGIN;" + statements + ";COMMIT", database);
        command.ExecuteNonQuery();
    }

    private void DamagePageOf(string text)
    {
        var file = File.ReadAllBytes(DataFile);
        var place = file.AsSpan().IndexOf(Encoding.UTF8.GetBytes(text));
        // Rules out -1 for text not found, and the first page, whose loss would take the file
        // header with it.
        Assert.InRange(place, PAGE, file.Length);
        // Rounds down to the start of the page: place 10000 gives 2 * 4096 = 8192, and the bytes
        // from there to 12287 are overwritten.
        Array.Fill(file, (byte)'x', place / PAGE * PAGE, PAGE);
        File.WriteAllBytes(DataFile, file);
    }
}
