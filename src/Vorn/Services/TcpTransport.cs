/*
 * Opens sockets without making the caller wait: the constructor starts a background task, which
 * reports its outcome through the volatile state and Error. The owner then polls State and
 * Available, and Read takes just what has arrived, while Write may block. A hang-up by the peer is
 * noticed when State is read, not by an event.
 */
using System.Net.Sockets;

namespace Vorn;

/// <summary>Connections over real sockets.</summary>
sealed class TcpTransport : ITcpTransport
{
    public ITcpConnection Open(string host, int port) => new Connection(host, port);

    sealed class Connection : ITcpConnection
    {
        const int WriteLimit = 5000; // milliseconds
        readonly TcpClient client = new() { NoDelay = true, SendTimeout = WriteLimit };
        volatile LinkState state = LinkState.Connecting;

        public Connection(string host, int port) =>
            Task.Run(async () =>
            {
                // A bad argument, such as port 70000, also ends as Failed here instead of being
                // thrown at the caller of Open.
                try
                {
                    await client.ConnectAsync(host, port);
                    state = LinkState.Open;
                }
                catch (Exception e) when (e is SocketException or ObjectDisposedException or ArgumentException)
                {
                    // Set before the volatile state, so whoever sees Failed also sees the reason.
                    Error = e.Message;
                    state = LinkState.Failed;
                }
            });

        public string Error { get; private set; } = "";

        public LinkState State
        {
            get
            {
                // Unread bytes keep the link Open, even if the peer has already hung up.
                if (state == LinkState.Open && IsGone())
                    state = LinkState.Closed;
                return state;
            }
        }

        public int Available
        {
            get
            {
                if (state is LinkState.Connecting or LinkState.Failed)
                    return 0;

                try
                {
                    return client.Available; // also counts bytes that came before a write failed
                }
                catch (Exception e) when (e is SocketException or ObjectDisposedException)
                {
                    return 0;
                }
            }
        }

        public int Read(byte[] into, int at, int count)
        {
            // Receive would block with nothing there, so the count is capped: with 10 asked for
            // and 3 arrived, it reads 3.
            count = Math.Min(count, Available);
            return count <= 0 ? 0 : client.Client.Receive(into, at, count, SocketFlags.None);
        }

        public void Write(byte[] from, int count)
        {
            try
            {
                // Send may take only part of the bytes. WriteLimit applies to each Send, not to
                // the whole loop.
                for (int sent = 0; sent < count; )
                    sent += client.Client.Send(from, sent, count - sent, SocketFlags.None);
            }
            catch (SocketException e)
            {
                state = LinkState.Closed; // the peer may have got half a message, so it could not read the next one
                throw new IOException(e.Message, e);
            }
        }

        public void Dispose()
        {
            state = LinkState.Closed;
            client.Dispose();
        }

        // Readable without bytes means that the peer has hung up.
        bool IsGone()
        {
            try
            {
                // Poll comes first: if Available were asked before it, bytes arriving in between
                // would look like a hang-up.
                return client.Client.Poll(0, SelectMode.SelectRead) && client.Available == 0;
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                return true;
            }
        }
    }
}
