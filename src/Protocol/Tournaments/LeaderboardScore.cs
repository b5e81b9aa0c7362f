using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>A player's score on its way to the server.</summary>
public class LeaderboardScore : ValidatingMessage
{
    /// <summary>The player's guid.</summary>
    public string? g;

    /// <summary>The player's whole score in the tournament.</summary>
    public double s;

    /// <summary>The tournament's key.</summary>
    public string? k;

    /// <summary>Always empty, but part of the checksum.</summary>
    public string? t;

    /// <summary>All of the player's bets in the tournament.</summary>
    public double b;

    /// <summary>The device's id.</summary>
    public string? d;

    /// <summary>The version of the data.</summary>
    public int v = DataVersion.CURRENT;

    /// <summary>The game's id.</summary>
    public string? m = DataVersion.GAME_ID;

    public override string GetHashMessage() =>
        string.Join(',', g, WireText.Exact(s), k, t, WireText.Short(b), WireText.Whole(v), d, m);

    /// <summary>Seals the score and gives its fields in sending order; a final post also sends its id.</summary>
    public List<KeyValuePair<string, string>> HashMessageAndGetForm()
    {
        SetHash();
        var version = new KeyValuePair<string, string>("v", WireText.Whole(v));
        var device = new KeyValuePair<string, string>("d", d ?? "");
        List<KeyValuePair<string, string>> form =
            [new("g", g ?? ""), new("hash", hash!), new("k", k ?? ""), new("s", WireText.Exact(s)),
                new("b", WireText.Exact(b))];
        if (rid == 0)
            form.AddRange([version, device]);
        else
            form.AddRange([new("rid", WireText.Whole(rid)), device, version]);
        form.Add(new("m", m ?? ""));
        return form;
    }

    /// <summary>The score behind a received form; check it before believing it.</summary>
    public static LeaderboardScore FromForm(Func<string, string?> field) => new()
    {
        hash = field("hash"),
        g = field("g"),
        s = Number(field("s")),
        k = field("k"),
        b = Number(field("b")),
        d = field("d"),
        v = (int)Number(field("v")),
        m = field("m"),
        rid = (int)Number(field("rid")),
    };

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"key({k}) score({s:N0}) bet({b:N0})");

    private static double Number(string? text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
