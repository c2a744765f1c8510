/*
 * Accepts sockets on the loopback address and joins each to a GameLink from the server. Two loops
 * run per client: Read feeds received bytes to the server, and Outbox.Pump writes what the link
 * has queued. When the pump ends, Serve closes the socket, which ends Read too. The list of Serve
 * tasks is locked because Accept and Dispose may use it at the same time.
 */
using System.Net;
using System.Net.Sockets;

namespace Orvel.StandIn;

/// <summary>Takes game links over sockets, from this machine only.</summary>
sealed class GameHost : IDisposable
{
    /// <summary>How long <see cref="Dispose"/> waits for answers that are still going out.</summary>
    const int DrainMilliseconds = 2000;

    readonly StandInServer server;
    readonly TcpListener listener;
    readonly List<Task> serving = [];

    public GameHost(StandInServer server, int port)
    {
        this.server = server;
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        // With port 0 the system chooses, so the real number is read back after the start.
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        _ = Accept();
    }

    public int Port { get; }

    async Task Accept()
    {
        while (true)
        {
            TcpClient client;
            try
            {
                client = await listener.AcceptTcpClientAsync();
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                return;
            }
            var link = server.Connect();
            if (link == null)
                client.Dispose();
            else
                lock (serving)
                {
                    // Without this, the list would grow with each connection.
                    serving.RemoveAll(task => task.IsCompleted);
                    serving.Add(Serve(client, link));
                }
        }
    }

    async Task Serve(TcpClient client, GameLink link)
    {
        using var _ = client;
        client.NoDelay = true;
        var stream = client.GetStream();
        var reading = Read(stream, link);
        try
        {
            await link.Outbox.Pump(stream);
        }
        catch (IOException) { }
        // Makes a pending read fail, so that the await below does not wait for the client to hang
        // up.
        client.Close();
        await reading;
    }

    async Task Read(NetworkStream stream, GameLink link)
    {
        byte[] buffer = new byte[8192];
        try
        {
            while (true)
            {
                int count = await stream.ReadAsync(buffer);
                if (count == 0)
                    break;

                // These bytes need not be whole frames; the link collects them until a frame is
                // complete.
                server.Receive(link, buffer.AsSpan(0, count));
            }
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException) { }
        server.Disconnect(link);
    }

    /// <summary>
    /// Takes no new links, and waits for the last answers to be sent, since their requests have been carried out.
    /// </summary>
    public void Dispose()
    {
        listener.Dispose();
        Task[] last;
        lock (serving)
            last = [.. serving];
        // Returns at whichever comes first, and does not throw if a Serve task has failed.
        Task.WaitAny(Task.WhenAll(last), Task.Delay(DrainMilliseconds));
    }
}
