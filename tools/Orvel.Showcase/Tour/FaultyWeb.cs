using System.Text;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Stands between the game and the web, and spoils the answers of one path.</summary>
sealed class FaultyWeb : IHttpTransport
{
    readonly IHttpTransport web = HttpCall.Transport;

    public FaultyWeb() => HttpCall.Transport = this;

    /// <summary>Addresses that contain this are spoilt; null lets all pass.</summary>
    public string? Path { get; set; }

    /// <summary>Makes the answer, given the time-out of the request in seconds.</summary>
    public Func<int, HttpReply> Fault { get; set; } = Silence;
    public int Hits { get; private set; }

    /// <summary>An answer that never comes, whatever the time-out.</summary>
    public static HttpReply Silence(int timeout) => new();

    /// <summary>An answer without end. If the request has a time-out, it fails at once, to spare the wait.</summary>
    public static HttpReply Endless(int timeout) => new() { Error = "no full answer", Done = timeout > 0 };

    public static HttpReply Cut(int timeout) => new() { Error = "connection reset", Done = true };

    public static Func<int, HttpReply> Body(string text) =>
        _ => new HttpReply
        {
            Status = 200,
            Bytes = Encoding.UTF8.GetBytes(text),
            Done = true,
        };

    public HttpReply Start(
        string method,
        string url,
        byte[]? body,
        string type,
        int timeoutSeconds,
        string? headers,
        CancellationToken stop
    )
    {
        if (Path == null || !url.Contains(Path, StringComparison.Ordinal))
            return web.Start(method, url, body, type, timeoutSeconds, headers, stop);

        Hits++;
        return Fault(timeoutSeconds);
    }
}
