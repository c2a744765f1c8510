/*
 * Serves gate requests with an HttpListener on 127.0.0.1. The constructor opens the port and
 * starts the Accept loop, which hands each request to a Serve task. Serve waits out the slow
 * fault, lets Answer check the request and pass it to the server, then writes the reply. Dispose
 * closes the listener, which makes the pending accept throw and so ends the loop.
 */
using System.Net;
using System.Net.Sockets;

namespace Orvel.StandIn;

/// <summary>Answers gate requests over HTTP, from this machine only.</summary>
sealed class ApiHost : IDisposable
{
    const int LargestBody = 256 << 10;
    const int MostAttempts = 10;

    /// <summary>Seconds for which clients may keep an idle connection; the listener may close it after that.</summary>
    const int IdleSeconds = 15;

    readonly StandInServer server;
    readonly HttpListener listener;

    public ApiHost(StandInServer server, int port)
    {
        this.server = server;
        (listener, Port) = Open(port);
        _ = Accept();
    }

    public int Port { get; }

    /// <summary>
    /// A given port is tried once, and its failure reaches the caller. Port 0 means any free one:
    /// up to 10 attempts, each with a newly probed number, before the exception goes through.
    /// </summary>
    static (HttpListener, int) Open(int port)
    {
        for (int attempt = 1; ; attempt++)
        {
            int chosen = port != 0 ? port : FreePort();
            var listener = new HttpListener { Prefixes = { $"http://127.0.0.1:{chosen}/" } };
            try
            {
                listener.Start();
                return (listener, chosen);
            }
            catch (HttpListenerException) when (port == 0 && attempt < MostAttempts)
            {
                // Another program has taken the free port meanwhile.
            }
        }
    }

    /// <summary>
    /// Binding to port 0 lets the system choose. The probe is released on return, so that the
    /// HttpListener, whose prefix needs a number, can take the port.
    /// </summary>
    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    async Task Accept()
    {
        while (true)
        {
            HttpListenerContext context;
            try
            {
                context = await listener.GetContextAsync();
            }
            catch (Exception e)
                when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
            // Not awaited, so that a delayed answer does not hold up the next request.
            _ = Serve(context);
        }
    }

    async Task Serve(HttpListenerContext context)
    {
        try
        {
            if (server.Faults.Slow > 0)
                await Task.Delay(server.Faults.Slow);
            var answer = await Answer(context.Request);
            context.Response.StatusCode = answer.Status;
            context.Response.Headers["Keep-Alive"] = $"timeout={IdleSeconds}";
            context.Response.ContentLength64 = answer.Body.Length;
            await context.Response.OutputStream.WriteAsync(answer.Body);
            context.Response.Close();
        }
        catch (Exception e)
            when (e is HttpListenerException or IOException or ObjectDisposedException or InvalidOperationException) { }
    }

    async Task<ApiReply> Answer(HttpListenerRequest request)
    {
        // Browsers add these, and no web page has any business here.
        if (request.Headers["Origin"] != null || request.Headers["Sec-Fetch-Site"] is not (null or "none"))
            return new ApiReply(HttpStatusCode.Forbidden);
        if (request.ContentLength64 > LargestBody)
            return new ApiReply(HttpStatusCode.RequestEntityTooLarge);

        // The length is -1 when the request states none, which gives an empty body. A body that
        // ends early throws EndOfStreamException, an IOException, which Serve swallows.
        byte[] body = new byte[Math.Max(0, request.ContentLength64)];
        await request.InputStream.ReadExactlyAsync(body);
        return server.Answer(request.RawUrl ?? "/", body);
    }

    public void Dispose() => listener.Close();
}
