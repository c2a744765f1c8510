using System.Text;

namespace Vorn;

/// <summary>
/// A web request that has been started. Check every frame whether it is done; its state does not change within a frame.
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
    /// Headers are lines of "Name: value". With a time-out of 0 the request may take any time, as long as the server
    /// keeps sending.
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

    /// <summary>Why the request failed; a status of 400 or above is a failure, too. Empty if it did not fail.</summary>
    public string Error => IsDone ? reply.Error : "";
    public int Status => IsDone ? reply.Status : 0;

    /// <summary>
    /// How much of the answer has arrived, from 0 to 1. If the server does not give the length, this stays 0 until the
    /// end.
    /// </summary>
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
        // Without an engine there are no frames, so the reply is looked at each time.
        if (done || (Engine.Current != null && frame == Clock.Frame))
            return;

        frame = Clock.Frame;
        done = reply.Done;
        progress = done ? 1 : reply.Progress;
    }
}
