using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

/// <summary>A game as the server sees it: one device that sends requests.</summary>
public sealed class TestGame(string address, string deviceId) : IDisposable
{
    private readonly HttpClient _http = Connect(address);

    /// <summary>The address of the server that the game asks.</summary>
    public string Address { get; set; } = address;

    public string DeviceId => deviceId;
    public string Guid { get; set; } = "";
    public string FormerGuid { get; set; } = "";
    public int Version { get; set; } = -1;
    public double Coins { get; set; } = 100_000;

    public string Record => $$"""
        {"hash":null,"rid":{{Random.Shared.Next()}},"guid":"{{Guid}}","formerGuid":"{{FormerGuid}}",
        "versionNumber":{{Version}},"deviceId":"{{deviceId}}","numCoins":{{Coins}}}
        """;

    /// <summary>A client that reaches this machine even where the environment names a proxy.</summary>
    public static HttpClient Connect(string address) =>
        new(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new Uri(address) };

    public static SaveUpload Upload(string record) =>
        new() { checksum = SimpleHash.Checksum(record), record = Encoding.UTF8.GetBytes(record) };

    /// <summary>A new player's first save only brings him his guid, so he saves twice.</summary>
    public async Task SaveAsNewPlayer()
    {
        await Save();
        await Save();
    }

    /// <summary>Saves as the game does: takes over the guid and version of the reply.</summary>
    /// <param name="ask">Sets what else the game wants to be told.</param>
    public async Task<SaveResponse> Save(Action<SaveUpload>? ask = null)
    {
        var upload = Upload(Record);
        ask?.Invoke(upload);
        var reply = EncryptedMessage.DecryptMessageV2<SaveResponse>(await Send("/saves/put2", upload.ToBytes()));
        Assert.NotNull(reply);
        Assert.Equal(deviceId, reply.deviceId);
        Guid = reply.gr?.guid ?? Guid;
        Version = reply.saveVersion;
        return reply;
    }

    public PostForm Form(Action<PostForm>? fill = null)
    {
        var form = new PostForm { guid = Guid, deviceId = deviceId };
        form.GenerateRandomId();
        fill?.Invoke(form);
        return form;
    }

    public async Task<T> Ask<T>(string path, PostForm form) where T : ValidatingMessage
    {
        var text = await Send(path, form);
        Assert.True(Json.TryRead<T>(text, out var reply, out var error), error + ": " + text);
        return reply!;
    }

    public Task<string> Send(string path, PostForm form) =>
        Send(path, new FormUrlEncodedContent(form.HashMessageAndGetForm()));

    public Task<string> Send(string path, byte[] body) => Send(path, new ByteArrayContent(body));

    public async Task<string> Send(string path, HttpContent body)
    {
        using var answer = await _http.PostAsync(Address + path, body);
        return answer.IsSuccessStatusCode ? await answer.Content.ReadAsStringAsync() : "HTTP " + (int)answer.StatusCode;
    }

    public void Dispose() => _http.Dispose();
}
