/*
 * Tests accounts on a running server: who gets which save, how guessing a password is slowed, and
 * where gifts go. LogIn sends a name and password and yields an account id and token, making the
 * account if the name is new. Join then presents both, which ties the game's save to an account
 * that has none or hands out the save the account already has. A login alone binds nothing, so
 * tests that need an account with a save call both, in that order. Time is the settable Now, so
 * waiting periods pass without real waiting.
 */
using Microsoft.Data.Sqlite;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public class AccountTests : RunningServer
{
    private const string Password = "reed-and-rush";

    public override Task InitializeAsync()
    {
        // The copy comes first, so that the folder named in Configure is filled before the base
        // set-up goes on.
        CopyShippedContent();
        return base.InitializeAsync();
    }

    protected override void Configure(GameServerOptions options)
    {
        options.ContentFolder = ContentFolder;
        options.GivesListedGifts = true;
    }

    [Fact]
    public async Task A_save_is_handed_out_only_for_the_token_of_its_own_account()
    {
        using var owner = Game("a-owner");
        await owner.SaveAsNewPlayer();
        var login = await LogIn(owner, "Puddlewick", Password);
        // Only this call makes the save the account's own; before it, Puddlewick is a name without
        // a game.
        await Join(owner, login.id, login.token);
        using var other = Game("a-other");
        await other.Save();
        // This token is genuine but belongs to another account, which is what the third refusal
        // below is about.
        var stranger = await LogIn(other, "Stoat", Password);

        Assert.Equal("HTTP 403", await Join(other, login.id, ""));
        Assert.Equal("HTTP 403", await Join(other, login.id, "made-up"));
        Assert.Equal("HTTP 403", await Join(other, login.id, stranger.token));
        Assert.Equal("HTTP 403", await Join(other, "made-up", stranger.token));
        // A wrong password is answered with a normal reply that has an error and no token, not
        // with an HTTP error.
        Assert.Null((await LogIn(other, "Puddlewick", "another one")).token);

        // The right password on another device is enough: the reply holds the owner's save.
        var again = await LogIn(other, "Puddlewick", Password);
        Assert.Contains(owner.Guid, await Join(other, again.id, again.token));
        await other.Send("/social/logout", new FormUrlEncodedContent([new("access_token", again.token)]));
        // The same id and token worked a moment ago, so the refusal can only come from the logout.
        Assert.Equal("HTTP 403", await Join(other, again.id, again.token));
    }

    [Fact]
    public async Task A_save_that_is_an_accounts_own_goes_to_no_other_name()
    {
        using var owner = Game("a-owner");
        using var other = Game("a-other");
        foreach (var (game, name) in new[] { (owner, "Puddlewick"), (other, "Stoat") })
        {
            await game.SaveAsNewPlayer();
            var login = await LogIn(game, name, Password);
            await Join(game, login.id, login.token);
        }
        // Newt has an account but no save, since Join is not called for it.
        var empty = await LogIn(Game("a-3"), "Newt", Password);

        // LogIn sends the game's guid, by which the server sees whose save is asking. A mistyped
        // new name would otherwise make a second account for the same save, and an existing empty
        // one would take the save over.
        foreach (var name in new[] { "Pudlewick", "Newt" })
            Assert.Equal("This game belongs to Puddlewick. Please use that name.",
                (await LogIn(owner, name, Password)).error);
        // The refusal stands at this step too, as the token here was gained from another game and
        // never passed the check by name.
        Assert.Equal("HTTP 403", await Join(owner, empty.id, empty.token));

        // An account that has a save of its own may be visited: its save is handed out and the
        // visitor's is not bound to it. Capitals in the name do not matter.
        var visit = await LogIn(owner, "Stoat", Password);
        Assert.Contains(other.Guid, await Join(owner, visit.id, visit.token));
        var back = await LogIn(other, "puddlewick", Password);
        Assert.Contains(owner.Guid, await Join(other, back.id, back.token));
    }

    [Fact]
    public async Task Guessing_is_slowed_down_even_when_all_guesses_come_at_once()
    {
        using var game = Game();
        // The first login with an unused name makes the account.
        await LogIn(game, "Puddlewick", Password);

        // Sent together, the guesses would all pass if a try were counted only after its password
        // had been checked. Of 20, five are tried and 15 turned away.
        var guesses = await Task.WhenAll(Enumerable.Range(0, 20)
            .Select(guess => LogIn(game, "Puddlewick", "guess number " + guess)));

        // Five tries are free; the next comes after fifteen seconds.
        Assert.Equal(15, guesses.Count(reply => reply.error!.StartsWith("Too many tries")));
        // The right password is refused as well during the wait; otherwise a guesser would learn
        // of a hit in spite of it.
        Assert.Null((await LogIn(game, "Puddlewick", Password)).token);
        Now = Now.AddSeconds(15);
        Assert.NotNull((await LogIn(game, "Puddlewick", Password)).token);
    }

    // A minute later, and on a clock that has been set back by a day.
    [Theory]
    [InlineData(1)]
    [InlineData(-1440)]
    public async Task Steady_guessing_stays_slow_and_keeps_the_owner_out_for_a_minute_at_most_on_any_computer(
        int minutesLater)
    {
        using var owner = Game("a-owner");
        await LogIn(owner, "Puddlewick", Password);
        using var stranger = Game("a-stranger");
        // An hour between guesses is longer than any wait, so each is really tried, yet the count
        // does not fade: after ten the wait is still a full minute.
        for (var hour = 0; hour < 10; hour++)
        {
            Now = Now.AddHours(1);
            Assert.StartsWith("That name is taken",
                (await LogIn(stranger, "Puddlewick", "guess number " + hour)).error);
        }

        using var unused = Game("a-unused");
        // The wait hangs on the name and not on the device, so even a game that never guessed has
        // to sit it out.
        foreach (var game in new[] { stranger, owner, unused })
            Assert.Equal("Too many tries. Please wait 60 seconds.", (await LogIn(game, "Puddlewick", Password)).error);
        Now = Now.AddMinutes(minutesLater);
        // With the clock a day back, a stored end of the wait lies a day ahead. It must not be
        // waited for, or the owner would be shut out that long.
        Assert.NotNull((await LogIn(unused, "Puddlewick", Password)).token);
    }

    [Fact]
    public async Task Saves_do_not_wait_for_a_flood_of_logins()
    {
        using var game = Game();
        await game.Save();
        // ToArray starts the logins now and only once; a lazy query would send them anew each time
        // it is walked through.
        var logins = Enumerable.Range(0, 40).Select(number => LogIn(game, "Nobody " + number, Password)).ToArray();
        // One finished login shows that the flood is being worked on when the save is sent.
        await Task.WhenAny(logins);

        await game.Save();

        // Had the save queued behind the logins, nearly all 40 would be done by now.
        Assert.InRange(logins.Count(login => login.IsCompleted), 1, 20);
        await Task.WhenAll(logins);
    }

    [Theory]
    [InlineData("")]
    [InlineData("    ")]
    // In the place of a jackpot winner's name, this tells every game that its account has moved.
    [InlineData("-101")]
    [InlineData("<b>Bold</b>")]
    [InlineData("A name that goes on and on")]
    public async Task A_name_that_is_unfit_for_a_label_makes_no_account(string name)
    {
        using var game = Game();
        Assert.StartsWith("A name has", (await LogIn(game, name, Password)).error);
    }

    [Fact]
    public async Task A_gift_for_a_name_goes_to_that_account_alone()
    {
        using var meant = Game("a-meant");
        using var other = Game("a-other");
        // Only the letters from A to Z are the same in capitals.
        foreach (var (game, name) in new[] { (meant, "Jürgen"), (other, "JÜRGEN") })
        {
            await game.SaveAsNewPlayer();
            var login = await LogIn(game, name, Password);
            await Join(game, login.id, login.token);
        }
        // The file changes while the server runs and must count at the next save. "jüRGEN" matches
        // "Jürgen" because ü equals ü and the rest are plain letters; Ü in the other name is a
        // different letter.
        File.WriteAllText(Path.Combine(ContentFolder, "gifts.txt"), "for-one, jüRGEN, coins, 100, For you\n");

        Assert.Contains("for-one", await Box(meant));
        Assert.DoesNotContain("for-one", await Box(other));

        static async Task<IEnumerable<string?>> Box(TestGame game) =>
            (await game.Save(upload => upload.gifts = true)).gi!.freeGifts!.Select(gift => gift.giftGuid);
    }

    [Fact]
    public async Task What_waits_for_a_guest_goes_along_when_he_keeps_his_game_but_never_to_another_device_or_from_an_account()
    {
        using var owner = Game("a-owner");
        using var guest = Game("a-guest");
        using var thief = Game("a-thief");
        foreach (var game in (TestGame[])[owner, guest, thief])
        {
            await game.SaveAsNewPlayer();
        }
        var login = await LogIn(owner, "Puddlewick", Password);
        await Join(owner, login.id, login.token);
        // Both guids are kept here, because guest.Guid is replaced by the account's further down.
        var account = owner.Guid;
        var former = guest.Guid;
        // Five gifts cover the cases: one waiting and one claimed by the guest, one of the
        // account's own, and one that both have but the account has already claimed. The listed
        // gift, written to the file, is addressed to the guest's old guid.
        Give(former, "waiting");
        Give(former, "taken");
        Give(account, "own");
        Give(former, "both");
        Give(account, "both");
        File.WriteAllText(Path.Combine(ContentFolder, "gifts.txt"), $"listed, {former}, coins, 100, For you\n");
        await guest.Ask<GuidResponse>("/gifts/claimGift", guest.Form(form => form.giftGuid = "taken"));
        await owner.Ask<GuidResponse>("/gifts/claimGift", owner.Form(form => form.giftGuid = "both"));

        // Naming somebody else's former guid from another device brings nothing, be it a guest's
        // or an account's.
        Assert.Empty(await BoxAfter(thief, former));
        Assert.Empty(await BoxAfter(thief, account));
        login = await LogIn(guest, "Puddlewick", Password);
        Assert.True(Json.TryRead<GuidResponse>(await Join(guest, login.id, login.token), out var theirs));
        // From here on the guest plays under the account's guid, and only FormerGuid still points
        // to his old one.
        guest.Guid = theirs!.guid!;
        // He keeps his own game, so it must not look older than the account's.
        guest.Version = 1;
        // The second round shows that the gifts moved once and did not double. "taken" and "both"
        // stay away, since each had been claimed on one side before the move.
        for (var save = 0; save < 2; save++)
            Assert.Equal([(account, "listed"), (account, "own"), (account, "waiting")], await BoxAfter(guest, former));

        async Task<IEnumerable<(string?, string?)>> BoxAfter(TestGame game, string formerGuid)
        {
            game.FormerGuid = formerGuid;
            var reply = await game.Save(upload => upload.gifts = true);
            // The gift for connecting is left out as it is not under test, and sorting makes the
            // result independent of the server's order.
            return reply.gi!.freeGifts!.Where(gift => gift.giftGuid != AccountRules.CONNECTION_GIFT)
                .Select(gift => (gift.guid, gift.giftGuid)).Order();
        }
    }

    private void Give(string player, string gift)
    {
        // Without pooling the file is let go as soon as the connection is disposed, so no handle
        // lingers beside the server's own.
        using var database = new SqliteConnection($"Data Source={DataFile};Pooling=False");
        database.Open();
        using var insert = new SqliteCommand(
            "INSERT INTO gifts (guid, gift_guid, json) VALUES ($player, $gift, $json)", database);
        insert.Parameters.AddWithValue("$player", player);
        insert.Parameters.AddWithValue("$gift", gift);
        insert.Parameters.AddWithValue("$json", Json.Write(new FreeGifts { guid = player, giftGuid = gift }));
        insert.ExecuteNonQuery();
    }

    private static async Task<LoginReply> LogIn(TestGame game, string name, string password)
    {
        var form = new FormUrlEncodedContent(
            [new("name", name), new("password", password), new("guid", game.Guid)]);
        // Refusals must be readable too, since callers look at the error as often as at the token.
        Assert.True(Json.TryRead<LoginReply>(await game.Send("/social/login", form), out var reply));
        return reply!;
    }

    private static Task<string> Join(TestGame game, string? id, string? token)
    {
        var joining = game.Form(form =>
        {
            // The game sends none here.
            form.rid = 0;
            form.snId = id;
            form.snType = 1;
        });
        // The token is added after hashing and is not covered by the hash. A null token goes out
        // as an empty one, and the raw answer is returned so that callers can compare "HTTP 403".
        var fields = joining.HashMessageAndGetForm();
        return game.Send("/saves/addSnId", new FormUrlEncodedContent([.. fields, new("access_token", token ?? "")]));
    }
}
