/*
 * Tries four administrative calls over HTTP with different pairs of configured and given token,
 * and expects 403 unless a non-empty token is configured and given in full.
 */
using System.Net;

namespace Quillmarsh.Server.Tests;

public sealed class AdminTests : RunningServer
{
    /// <summary>
    /// An empty configured token admits nobody, even when the request gives the same empty one, and
    /// "secre" shows that a matching beginning is not enough.
    /// </summary>
    [Theory]
    [InlineData(null, "", HttpStatusCode.Forbidden)]
    [InlineData("", "&token=", HttpStatusCode.Forbidden)]
    [InlineData("secret", "&admin=1", HttpStatusCode.Forbidden)]
    [InlineData("secret", "&token=secre", HttpStatusCode.Forbidden)]
    [InlineData("secret", "&token=secret", HttpStatusCode.OK)]
    public async Task Only_the_token_makes_an_administrator(string? token, string given, HttpStatusCode status)
    {
        Options.AdminToken = token;
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        // All four are tried, so that none can slip past the common check.
        foreach (var call in (string[])["forceCloudSync", "forceJackpot", "reset", "forgetRecord"])
        {
            using var answer = await client.GetAsync($"{Server.Address}/admin/{call}?guid=nobody{given}");
            Assert.Equal(status, answer.StatusCode);
            // That would mean "done", and there is nobody of that name.
            Assert.NotEqual("0", await answer.Content.ReadAsStringAsync());
        }
    }
}
