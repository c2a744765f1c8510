using System.Text;

namespace Vorn;

/// <summary>
/// A web request that has started; read it frame by frame. What it says stays the same during a frame.
/// </summary>
public sealed class HttpCall : IDisposable
{
    public static IHttpTransport Transport
    {
        get => transport;
        set => transport = value ?? new HttpTransport();
    }
    static IHttpTransport transport = new HttpTransport();

    readonly HttpReply reply;
    readonly CancellationTokenSource stop = new();
    int frame = -1;
    bool done;
    bool disposed;
    float progress;
    string? text;

    HttpCall(string method, string url, byte[]? body, string type, int timeoutSeconds, string? headers) =>
        reply = Transport.Start(method, url, body, type, timeoutSeconds, headers, stop.Token);

    HttpCall(string url, int timeoutSeconds) => reply = Transport.Download(url, timeoutSeconds, stop.Token);

    /// <inheritdoc cref="IHttpTransport.Download"/>
    public static HttpCall Download(string url, int timeoutSeconds) => new(url, timeoutSeconds);

    /// <summary>
    /// Headers are lines of "Name: value". A time-out of 0 sets no limit to the whole, but silence still ends it.
    /// </summary>
    public static HttpCall Get(string url, int timeoutSeconds = 0, string? headers = null) =>
        new("GET", url, null, "", timeoutSeconds, headers);

    public static HttpCall Post(string url, byte[] body, string type, int timeoutSeconds = 0, string? headers = null) =>
        new("POST", url, body, type, timeoutSeconds, headers);

    public bool IsDone
    {
        get
        {
            Look();
            return done;
        }
    }

    /// <summary>Empty when all is well; a status of 400 and above is an error too.</summary>
    public string Error => IsDone ? reply.Error : "";
    public int Status => IsDone ? reply.Status : 0;

    /// <summary>From 0 to 1, as far as the server tells the length.</summary>
    public float Progress
    {
        get
        {
            Look();
            return progress;
        }
    }

    /// <summary>The body, also that of an error reply.</summary>
    public byte[] Bytes => IsDone ? reply.Bytes : [];
    public string Text => IsDone ? text ??= Encoding.UTF8.GetString(reply.Bytes) : "";

    public void Dispose()
    {
        if (disposed)
            return;

        disposed = true;
        stop.Cancel();
        stop.Dispose();
    }

    void Look()
    {
        // Without an engine there are no frames, and every look is a fresh one.
        if (done || (Engine.Current != null && frame == Clock.Frame))
            return;

        frame = Clock.Frame;
        done = reply.Done;
        progress = done ? 1 : reply.Progress;
    }
}
