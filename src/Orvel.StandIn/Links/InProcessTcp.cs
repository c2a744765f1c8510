/*
 * Lets a client in the same process use a GameLink like a socket. Write hands bytes to the server
 * within the call, and Read takes due bytes from the link's outbox, which no pump empties here.
 */
namespace Orvel.StandIn;

/// <summary>Game links without sockets.</summary>
sealed class InProcessTcp(StandInServer server) : ITcpTransport
{
    public ITcpConnection Open(string host, int port) => new Connection(server, server.Connect());

    sealed class Connection(StandInServer server, GameLink? link) : ITcpConnection
    {
        /// <summary>
        /// An ended link still counts as open until its last bytes have been read.
        /// </summary>
        public LinkState State =>
            link == null ? LinkState.Failed
            : link.Outbox.IsOver ? LinkState.Closed
            : LinkState.Open;
        public int Available => link?.Outbox.Available ?? 0;

        public int Read(byte[] into, int at, int count) => link?.Outbox.Read(into.AsSpan(at, count)) ?? 0;

        public void Write(byte[] from, int count)
        {
            if (State != LinkState.Open)
                throw new IOException("the link is closed");

            // The link cannot be null here, since State would then be Failed.
            server.Receive(link!, from.AsSpan(0, count));
        }

        public void Dispose()
        {
            if (link != null)
                server.Disconnect(link);
        }
    }
}
