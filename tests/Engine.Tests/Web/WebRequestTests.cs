/*
 * Runs web requests against a small server of its own. The constructor starts a listener on a free
 * local port and sets Serve going, which echoes, answers 404 or never answers, depending on the
 * path. Tests start a request and mostly wait for it through Finish; Dispose closes the listener,
 * which also ends Serve.
 */
using System.Net;
using System.Text;

namespace Quillmarsh.Engine.Tests;

public sealed class WebRequestTests : EngineTest, IDisposable
{
    private readonly HttpListener _server;
    private readonly string _address;

    // Players behind a proxy still reach the server on their own machine.
    static WebRequestTests() => HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");

    public WebRequestTests()
    {
        // The port is drawn from 20000 to 59999, and drawn again if listening on it fails.
        do
        {
            _address = $"http://127.0.0.1:{Random.Shared.Next(20_000, 60_000)}/";
        }
        while (!TryListen(_address, out _server));
        _ = Serve();
    }

    public void Dispose() => _server.Close();

    [Theory]
    [InlineData("echo", 200, null, "\u00e4 GET ")]
    [InlineData("missing", 404, "404", "gone")]
    public void It_hands_over_status_and_text(string path, int status, string? error, string text)
    {
        using var request = Finish(WebRequest.Get(_address + path));
        Assert.Equal((status, text), (request.Status, request.Text));
        // Without an expected error this line holds for any text; the next one then demands that
        // there is none.
        Assert.StartsWith(error ?? "", request.Error ?? "");
        Assert.Equal(error == null, request.Error == null);
    }

    [Fact]
    public void Forms_and_raw_bodies_arrive_as_they_were_sent()
    {
        // A list keeps b before a, and signs that would split the form are escaped: & as %26, = as
        // %3D.
        var form = new List<KeyValuePair<string, string>> { new("b", "1 & 2"), new("a", "=") };
        Assert.Equal("\u00e4 POST b=1+%26+2&a=%3D", Finish(WebRequest.PostForm(_address + "echo", form)).Text);
        Assert.Equal("\u00e4 POST raw", Finish(WebRequest.Post(_address + "echo", "raw"u8.ToArray())).Text);
    }

    [Fact]
    public void What_cannot_succeed_ends_with_an_error()
    {
        Assert.Equal("timed out", Finish(WebRequest.Get(_address + "never", timeout: 0.1f)).Error);
        Assert.NotNull(Finish(WebRequest.Get("http://127.0.0.1:1/")).Error);
        Assert.NotNull(Finish(WebRequest.Get("no address")).Error);
        Assert.NotNull(Finish(WebRequest.Get("file:///no/such/file")).Error);
        var request = WebRequest.Get(_address + "never");
        request.Cancel();
        // Read without waiting, since Cancel must take effect at once.
        Assert.True(request.IsDone);
        Assert.Equal("cancelled", request.Error);
    }

    [Fact]
    public void Files_are_read_like_pages()
    {
        var file = Path.GetTempFileName();
        // The byte order mark must not show up in Text, or the comparison fails.
        File.WriteAllText(file, "text", new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
        Assert.Equal("text", Finish(WebRequest.Get(new Uri(file).AbsoluteUri)).Text);
        File.Delete(file);
    }

    // A listener can't find a free port by itself.
    private static bool TryListen(string address, out HttpListener server)
    {
        server = new HttpListener { Prefixes = { address } };
        try
        {
            server.Start();
            return true;
        }
        catch (HttpListenerException)
        {
            return false;
        }
    }

    private static WebRequest Finish(WebRequest request)
    {
        // No frame is run while it waits, so a request must finish without one. After 20 seconds
        // the test fails instead of hanging.
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(20)));
        return request;
    }

    private async Task Serve()
    {
        while (_server.IsListening)
        {
            var call = await _server.GetContextAsync();
            var path = call.Request.Url!.AbsolutePath;
            // The call stays open without an answer, so the client has to give up, while the loop
            // takes the next call.
            if (path == "/never")
                continue;
            var body = await new StreamReader(call.Request.InputStream).ReadToEndAsync();
            var echoes = path == "/echo";
            var answer = echoes ? $"\u00e4 {call.Request.HttpMethod} {body}" : "gone";
            call.Response.StatusCode = echoes ? 200 : 404;
            // The answer names no character set, so its first letter only arrives if the request
            // reads UTF-8.
            call.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: true);
        }
    }
}
