using System.Net;
using System.Net.Sockets;

namespace Orvel.Tests;

public class ResumedDownloadTests : CleanState
{
    static readonly byte[] whole = [.. Enumerable.Range(0, 3000).Select(i => (byte)i)];

    [Theory]
    [InlineData(0, true)]
    [InlineData(1000, true)]
    [InlineData(1000, false)] // the server ignores the range and sends everything
    [InlineData(3000, true)]
    [InlineData(4000, true)] // too long: not ours
    public void A_file_is_completed_whatever_was_there(int present, bool ranges)
    {
        using var server = new HttpListener();
        string url = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(url);
        server.Start();
        var asked = new List<string?>();
        Task.Run(
            () =>
            {
                while (true)
                {
                    var c = server.GetContext();
                    string? range = c.Request.Headers["Range"];
                    lock (asked)
                        asked.Add(range);
                    int from = ranges && range != null ? int.Parse(range["bytes=".Length..^1]) : 0;
                    if (from > 0)
                    {
                        c.Response.StatusCode = 206;
                        c.Response.AddHeader("Content-Range", $"bytes {from}-2999/3000");
                    }
                    c.Response.ContentLength64 = 3000 - from;
                    try
                    {
                        c.Response.Close(whole[from..], false);
                    }
                    catch (HttpListenerException) { }
                }
            },
            TestContext.Current.CancellationToken
        );

        string path = Path.Combine(Files.Data, "patch", "a.bin");
        if (present > 0)
            Files.Write(path, [.. whole.Take(present), .. new byte[Math.Max(0, present - 3000)]]);
        Assert.Equal("", new HttpForCDN(url, path).Error);
        Assert.Equal(whole, File.ReadAllBytes(path));
        Assert.Equal(present == 3000 ? 1 : 2, asked.Count);
        Assert.Equal(present == 1000 ? "bytes=1000-" : null, asked[^1]);
    }

    [Fact]
    public void A_server_that_is_gone_is_reported() =>
        Assert.NotEmpty(new HttpForCDN($"http://127.0.0.1:{FreePort()}/", Path.Combine(Files.Data, "b.bin")).Error);

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
