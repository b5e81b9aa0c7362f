/*
 * Fixes how Json writes records and how forgiving it is when reading them. Player gathers one
 * member of each kind that matters, and the tests write it, read it back, or feed it text in
 * spellings Json itself would not produce. The line drawn is that odd but meaningful values are
 * converted, while a value of the wrong shape fails its record with an error text.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public class JsonTests
{
    private enum Mood { Calm, Bright }

    /// <summary>
    /// A named subclass, so that reading has to create this very type and not just a plain
    /// dictionary.
    /// </summary>
    private sealed class Store : Dictionary<string, string>;

    private sealed class Player : ValidatingMessage
    {
        /// <summary>
        /// The default is not 0, which lets the tests tell a field left alone from one overwritten
        /// with zero.
        /// </summary>
        public double coins = 5;
        public float keys;
        public ulong won;
        public int[]? spins;
        public HashSet<string>? themes;
        public Dictionary<int, double>? byLevel;
        public Store store = [];
        public Mood mood;
        public DateTime met;
        public Player? friend;
        public object? note;
        public Action? onChange;
        public string? Nick { get; set; }
        public int Twice => spins?.Length * 2 ?? 0;
    }

    [Fact]
    public void Records_open_with_their_hash_and_read_back_whole()
    {
        // The values sit where writers slip: 0.1f grows extra digits if widened to double, and
        // ulong.MaxValue does not fit a double exactly.
        var player = new Player
        {
            coins = 1234567890.25,
            keys = 0.1f,
            won = ulong.MaxValue,
            spins = [3, 1],
            themes = ["b", "a"],
            byLevel = new() { [2] = 1e300 },
            store = new() { ["ab\""] = "ü\n" },
            mood = Mood.Bright,
            note = 7,
            onChange = () => { },
            met = new DateTime(2026, 3, 4, 5, 6, 7, DateTimeKind.Utc),
            friend = new Player { Nick = "" },
            Nick = "<Ada & Bo>",
        };
        var json = Json.Write(player);
        // The inherited hash and rid come before the class's own fields.
        Assert.StartsWith("{\"hash\":null,\"rid\":0,\"coins\":1234567890.25,\"keys\":0.1,", json);
        Assert.Contains("\"mood\":\"Bright\",\"met\":\"2026-03-04T05:06:07Z\"", json);
        // Angle brackets and ampersands stay as they are; System.Text.Json would escape them by
        // default.
        Assert.Contains("\"Nick\":\"<Ada & Bo>\"", json);

        Assert.True(Json.TryRead<Player>(json, out var read));
        // Comparing the texts covers the members that have no assertion of their own.
        Assert.Equal(json, Json.Write(read));
        Assert.Equal(DateTimeKind.Utc, read!.met.Kind);
        Assert.Equal(ulong.MaxValue, read.won);
    }

    [Fact]
    public void Numbers_that_are_none_are_written_as_null_and_keep_the_default()
    {
        // JSON has no NaN or infinity. On reading, null leaves coins at its initial 5, while a
        // dictionary entry has no initial value and becomes 0.
        var json = Json.Write(new Player
        {
            coins = double.NaN,
            keys = float.PositiveInfinity,
            byLevel = new() { [1] = double.NaN },
        });
        Assert.Contains("\"coins\":null,\"keys\":null", json);
        Assert.True(Json.TryRead<Player>(json, out var read));
        Assert.Equal(5, read!.coins);
        Assert.Equal(0, read.byLevel![1]);
    }

    [Fact]
    public void Half_a_character_does_not_cost_the_record()
    {
        // A lone surrogate cannot be encoded as UTF-8, so it turns into U+FFFD and the rest of the
        // text survives.
        Assert.True(Json.TryRead<Player>(Json.Write(new Player { Nick = "a\ud83d", note = "\udc00" }), out var read));
        Assert.Equal("a\ufffd", read!.Nick);
    }

    [Fact]
    public void Strangers_spellings_are_understood()
    {
        const string Json1 = """
            {"unknown":{"a":[1]},"won":3.0,"spins":[1E+20,-2.9],"mood":1,"met":"2026-03-04T07:06:07.5+02:00",
            "keys":"2.5","note":{"x":[1,2.5,"t",null]}}
            """;
        Assert.True(Json.TryRead<Player>(Json1, out var read, out var error), error);
        // coins is absent from the text and keeps 5; 3.0 is accepted for a whole number, 1 for
        // Bright, and a quoted number for keys.
        Assert.Equal((5, 3ul, Mood.Bright, 2.5f), (read!.coins, read.won, read.mood, read.keys));
        // 1E+20 is held at the largest int, and -2.9 loses its fraction towards zero.
        Assert.Equal([int.MaxValue, -2], read.spins!);
        // 07:06:07.5 at +02:00 is 05:06:07.5 in UTC.
        Assert.Equal(new DateTime(2026, 3, 4, 5, 6, 7, 500, DateTimeKind.Utc), read.met);
        Assert.Equal("{\"x\":[1,2.5,\"t\",null]}", Json.Write(read.note));
    }

    [Fact]
    public void One_bad_record_of_a_list_spoils_no_other()
    {
        // The null, the unreadable record and the bare 5 are dropped, leaving 7 and 8 in order.
        // The same bad record fails when it stands alone.
        const string List = """[null, {"coins":7}, {"coins":"many"}, 5, {"coins":8}]""";
        Assert.True(Json.TryRead<Player[]>(List, out var players));
        Assert.Equal([7, 8], players!.Select(player => player.coins));
        Assert.False(Json.TryRead<Player>("""{"coins":"many"}""", out _));
    }

    /// <summary>
    /// In order: no text, empty text, a record cut short, a list for a number, a word for a date,
    /// an object for a list, and a list for the record itself.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"coins\":12")]
    [InlineData("{\"coins\":[1]}")]
    [InlineData("{\"met\":\"tomorrow\"}")]
    [InlineData("{\"spins\":{}}")]
    [InlineData("[1]")]
    public void What_cannot_be_read_is_reported(string? text)
    {
        Assert.False(Json.TryRead<Player>(text, out var read, out var error));
        Assert.Null(read);
        Assert.False(string.IsNullOrEmpty(error));
    }
}
