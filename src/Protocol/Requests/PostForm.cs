using System.Globalization;
using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>The form that most requests send. The game's own kind of it fills in player and device.</summary>
public class PostForm : ValidatingMessage
{
    private string? _guid, _deviceId, _giftGuid, _log, _json, _snId;

    public string? guid { get => WireText.Decode(_guid); set => _guid = Encoded(value); }
    public string? deviceId { get => WireText.Decode(_deviceId); set => _deviceId = Encoded(value); }

    /// <summary>The gift, purchase or order that the request is about.</summary>
    public string? giftGuid { get => WireText.Decode(_giftGuid); set => _giftGuid = Encoded(value); }

    /// <summary>The name of a log dump's kind.</summary>
    public string? isError { get; set; }
    public string? gameVersion { get; set; } = DataVersion.CURRENT.ToString(CultureInfo.InvariantCulture);
    public string? log { get => SimpleEncryption.Decrypt(_log, utf8: false); set => _log = Enciphered(value); }

    /// <summary>The product that is bought.</summary>
    public string? forcePromo { get; set; }
    public string? json { get => SimpleEncryption.Decrypt(_json, utf8: false); set => _json = Enciphered(value); }

    /// <summary>The social account. Who asks for wins sends the time of the newest one he knows.</summary>
    public string? snId { get => WireText.Decode(_snId); set => _snId = Encoded(value); }

    /// <summary>The kind of social network. Who asks for tournaments sends his level.</summary>
    public int snType { get; set; }
    public string? env { get; set; }

    /// <summary>1 right after the game's start, then 0.</summary>
    public int registerDevice { get; set; }
    public string? gameId { get; set; } = DataVersion.GAME_ID;

    public override string GetHashMessage() =>
        string.Join(',', _guid, _deviceId, _giftGuid, isError, gameVersion, _log, forcePromo, _json, _snId,
            WireText.Whole(snType), env, WireText.Whole(registerDevice), gameId);

    /// <summary>Gives the form a random request id that the reply must repeat.</summary>
    public void GenerateRandomId() => rid = Random.Shared.Next(int.MinValue, int.MaxValue);

    /// <summary>Seals the record and gives its fields in sending order.</summary>
    public List<KeyValuePair<string, string>> HashMessageAndGetForm()
    {
        if (string.IsNullOrEmpty(env))
            env = "prod";
        SetHash();
        var form = new List<KeyValuePair<string, string>>();
        Add("hash", hash);
        Add("_guid", _guid);
        Add("_deviceId", _deviceId);
        Add("_giftGuid", _giftGuid);
        Add("isError", isError);
        Add("gameVersion", gameVersion);
        Add("_log", _log);
        Add("forcePromo", forcePromo);
        Add("_json", _json);
        Add("_snId", _snId);
        Add("snType", snType == 0 && _snId == null ? null : WireText.Whole(snType));
        Add("env", env);
        Add("rid", rid == 0 ? null : WireText.Whole(rid));
        Add("registerDevice", registerDevice == 0 ? null : WireText.Whole(registerDevice));
        Add("gameId", string.IsNullOrEmpty(gameId) ? null : gameId);
        return form;

        void Add(string name, string? value)
        {
            if (value != null)
                form.Add(new(name, value));
        }
    }

    /// <summary>The record behind a received form; check it before believing it.</summary>
    public static PostForm FromForm(Func<string, string?> field) => new()
    {
        hash = field("hash"),
        _guid = field("_guid"),
        _deviceId = field("_deviceId"),
        _giftGuid = field("_giftGuid"),
        isError = field("isError"),
        gameVersion = field("gameVersion"),
        _log = field("_log"),
        forcePromo = field("forcePromo"),
        _json = field("_json"),
        _snId = field("_snId"),
        snType = Number(field("snType")),
        env = field("env"),
        rid = Number(field("rid")),
        registerDevice = Number(field("registerDevice")),
        gameId = field("gameId"),
    };

    /// <summary>The body of a log dump: data version, checksum, JSON.</summary>
    public byte[] CreateUploadBytes()
    {
        var text = Json.Write(this);
        return [DataVersion.CURRENT, .. Encoding.UTF8.GetBytes(SimpleHash.Checksum(text) + text)];
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        Pair("guid", _guid, guid);
        Pair("deviceId", _deviceId, deviceId);
        Pair("giftGuid", _giftGuid, giftGuid);
        One("isError", isError);
        One("gameVersion", gameVersion);
        Pair("log", _log, log);
        One("forcePromo", forcePromo);
        Pair("json", _json, json);
        Pair("snId", _snId, snId);
        One("snType", snType == 0 && _snId == null ? null : WireText.Whole(snType));
        One("env", env);
        One("rid", WireText.Whole(rid));
        One("registerDevice", registerDevice == 0 ? null : WireText.Whole(registerDevice));
        return text.ToString();

        void Pair(string name, string? held, string? plain)
        {
            One(name + "64", held);
            One(name, plain);
        }

        void One(string name, string? value)
        {
            if (value != null)
                text.Append(name).Append('(').Append(value).Append(") ");
        }
    }

    private static string? Encoded(string? value) => value == null ? null : WireText.Encode(value);

    private static string? Enciphered(string? value) => value == null ? null : SimpleEncryption.Encrypt(value);

    private static int Number(string? text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
