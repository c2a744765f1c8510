/*
 * Checks how HttpForCDN fetches a file of which a part may already be on disk. A listener on the
 * loopback address plays the server in a background task: a request without a Range header gets
 * the whole file, one with a Range gets the bytes that the test case dictates. The test compares
 * the error, the file on disk and the Range headers that the server saw.
 */
using System.Net;
using System.Net.Sockets;

namespace Orvel.Tests;

public class ResumedDownloadTests : CleanState
{
    /// <summary>
    /// The bytes repeat after 256, and the offsets 1000 and 512 do not differ by a multiple of
    /// that, so a piece joined at the wrong place shows up.
    /// </summary>
    static readonly byte[] whole = [.. Enumerable.Range(0, 3000).Select(i => (byte)i)];

    /// <summary>
    /// A complete file costs one request and an ordinary download two. A range from 512 does not
    /// fit behind 1000 present bytes, so a third request without a range fetches everything.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3000, 2)]
    [InlineData(1000, 1000, 3000, 2)]
    [InlineData(1000, 0, 3000, 2)] // the server ignores the range and sends everything
    [InlineData(1000, 512, 3000, 3)] // it answers with another range
    [InlineData(1000, 1000, 2000, 2)] // it stops early
    [InlineData(3000, 0, 3000, 1)]
    [InlineData(4000, 0, 3000, 2)] // longer than the file, so it is no part of it
    public void A_download_completes_the_part_that_is_there_or_reports_what_is_missing(
        int present,
        int rangeFrom,
        int rangeEnd,
        int requests
    )
    {
        using var server = new HttpListener();
        string url = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(url);
        server.Start();
        var asked = new List<string?>();
        Task.Run(
            () =>
            {
                // Ends when the listener is disposed at the end of the test and GetContext throws;
                // nobody awaits the task.
                while (true)
                {
                    var c = server.GetContext();
                    string? range = c.Request.Headers["Range"];
                    lock (asked)
                        asked.Add(range);
                    var (from, end) = range == null ? (0, 3000) : (rangeFrom, rangeEnd);
                    if (from > 0)
                    {
                        c.Response.StatusCode = 206;
                        c.Response.AddHeader("Content-Range", $"bytes {from}-{end - 1}/3000");
                    }
                    c.Response.ContentLength64 = end - from;
                    // The client may hang up before the body is sent, and the server must live on
                    // for the next request.
                    try
                    {
                        c.Response.Close(whole[from..end], false);
                    }
                    catch (HttpListenerException) { }
                }
            },
            TestContext.Current.CancellationToken
        );

        string path = Path.Combine(Files.Data, "patch", "a.bin");
        // With 4000 present bytes the file is the whole content plus 1000 zeros.
        if (present > 0)
            Files.Write(path, [.. whole.Take(present), .. new byte[Math.Max(0, present - 3000)]]);
        Assert.Equal(rangeEnd == 3000 ? "" : "2000 of 3000 bytes came", new HttpForCDN(url, path).Error);
        // After an early stop the 2000 bytes that came stay on disk.
        Assert.Equal(whole[..rangeEnd], File.ReadAllBytes(path));
        Assert.Equal(requests, asked.Count);
        Assert.Equal(present == 1000, asked.Contains("bytes=1000-"));
    }

    [Fact]
    public void A_server_that_is_gone_is_reported() =>
        Assert.NotEmpty(new HttpForCDN($"http://127.0.0.1:{FreePort()}/", Path.Combine(Files.Data, "b.bin")).Error);

    static int FreePort()
    {
        // Port 0 lets the system choose a free port, which is released again on return. In the
        // test above nobody listens there.
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
