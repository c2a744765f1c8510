using Vorn;

namespace Orvel.Showcase;

/// <summary>Real sockets, but the frame waits until a link stands, and until the answer to a message has come.</summary>
/// <param name="isAnswered">False while the server keeps silent on purpose.</param>
sealed class PatientLinks(ITcpTransport sockets, Func<bool> isAnswered) : ITcpTransport
{
    public ITcpConnection Open(string host, int port)
    {
        ITcpConnection link = sockets.Open(host, port);
        Tour.StandStill(() => link.State != LinkState.Connecting);
        return new Connection(link, isAnswered);
    }

    sealed class Connection(ITcpConnection link, Func<bool> isAnswered) : ITcpConnection
    {
        public LinkState State => link.State;
        public string Error => link.Error;
        public int Available => link.Available;

        public int Read(byte[] into, int at, int count) => link.Read(into, at, count);

        public void Write(byte[] from, int count)
        {
            int unread = link.Available;
            link.Write(from, count);
            if (isAnswered())
                Tour.StandStill(() => link.Available > unread || link.State != LinkState.Open);
        }

        public void Dispose() => link.Dispose();
    }
}
