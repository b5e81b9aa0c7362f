using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The administrator's calls to a development server on this machine.</summary>
public static class Administration
{
    private const float TIMEOUT = 5;

    private static string? _serverToken = AdminToken.FromEnvironment();

    /// <summary>Makes this device an administrator for the run, with the token that its server expects.</summary>
    public static void Grant(string token)
    {
        _serverToken = token;
        DataPersister._adminDeviceIds.Add(HelperMethods.DeviceId);
    }

    /// <summary>Asks for something about a player, logs the answer, and goes on when the server has done it.</summary>
    internal static IEnumerator Ask(string call, string? guid, Action? done = null)
    {
        var address = $"{RemoteSaves.SAVE_HOST}/admin/{call}";
        var name = char.ToUpperInvariant(call[0]) + call[1..];
        if (_serverToken == null || !Uri.TryCreate(address, UriKind.Absolute, out var uri) || !uri.IsLoopback)
        {
            Logger.LogWarning($"{name}: that takes a server on this machine and its token (./play --admin).");
            yield break;
        }
        var query = $"guid={Uri.EscapeDataString(guid ?? "")}&token={Uri.EscapeDataString(_serverToken)}";
        using var request = WebRequest.Get($"{address}?{query}", TIMEOUT);
        yield return request;
        Logger.Log($"{name}: {address}, {request.Text}, {request.Error}");
        // Any other text says why the server refuses.
        if (request.Error == null && request.Text == "0")
            done?.Invoke();
    }

    /// <summary>Has server and social network forget who plays here; else they would hand the player back.</summary>
    internal static IEnumerator PartFromPlayer(Action done) => Ask("reset", DataPersister.instance._data?.guid, () =>
    {
        SocialNetworkFacebook.Disconnect();
        done();
    });
}
