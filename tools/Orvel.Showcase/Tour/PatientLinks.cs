using Orvel.StandIn;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Real sockets, but the frame waits until a new link is open or has failed, and until the server has handled what was
/// sent.
/// </summary>
/// <param name="server">
/// Returns the stand-in that runs now. <see cref="StandInServer.Unanswered"/> shows when it has no answer to a message.
/// </param>
sealed class PatientLinks(ITcpTransport sockets, Func<StandInServer?> server) : ITcpTransport
{
    public ITcpConnection Open(string host, int port)
    {
        ITcpConnection link = sockets.Open(host, port);
        Tour.StandStill(() => link.State != LinkState.Connecting);
        return new Connection(link, server);
    }

    sealed class Connection(ITcpConnection link, Func<StandInServer?> server) : ITcpConnection
    {
        public LinkState State => link.State;
        public string Error => link.Error;
        public int Available => link.Available;

        public int Read(byte[] into, int at, int count) => link.Read(into, at, count);

        public void Write(byte[] from, int count)
        {
            int unread = link.Available;
            StandInServer? peer = server();
            int? unanswered = peer?.Unanswered;
            link.Write(from, count);
            if (peer is { Faults.Mute: false })
                Tour.StandStill(() =>
                    link.Available > unread || peer.Unanswered != unanswered || link.State != LinkState.Open
                );
        }

        public void Dispose() => link.Dispose();
    }
}
