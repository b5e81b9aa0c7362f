using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quillmarsh.Game.Tests;

/// <summary>A content host that answers every request with one file, and can lose the line on the way.</summary>
internal sealed class FaultyHost : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    public FaultyHost(byte[] file)
    {
        File = file;
        _listener.Start();
        _ = Task.Run(Serve);
    }

    public byte[] File { get; set; }

    /// <summary>How many of the next answers break off in the middle.</summary>
    public int Cut { get; set; }

    /// <summary>Sends half of the file and keeps the rest back.</summary>
    public bool Stalls { get; set; }

    public int Requests { get; private set; }
    public string Address => "http://" + _listener.LocalEndpoint;

    public void Dispose() => _listener.Dispose();

    private async Task Serve()
    {
        while (true)
        {
            var client = await _listener.AcceptTcpClientAsync();
            _ = Answer(client);
        }
    }

    private async Task Answer(TcpClient client)
    {
        using var _ = client;
        var line = client.GetStream();
        // What is asked doesn't matter, so the request's first bytes are enough.
        await line.ReadAtLeastAsync(new byte[4096], minimumBytes: 16, throwOnEndOfStream: false);
        Requests++;
        var head = $"HTTP/1.1 200 OK\r\nContent-Length: {File.Length}\r\nConnection: close\r\n\r\n";
        await line.WriteAsync(Encoding.ASCII.GetBytes(head));
        await line.WriteAsync(File.AsMemory(0, File.Length / 2));
        if (Cut > 0)
        {
            Cut--;
            return;
        }
        while (Stalls) await Task.Delay(5);
        await line.WriteAsync(File.AsMemory(File.Length / 2));
    }
}
