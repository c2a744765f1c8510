namespace Vorn;

/// <summary>A TCP connection for use within a frame: only <see cref="Write"/> may have to wait.</summary>
public sealed class TcpLink : IDisposable
{
    public static ITcpTransport Transport
    {
        get => transport;
        set => transport = value ?? new TcpTransport();
    }
    static ITcpTransport transport = new TcpTransport();

    readonly ITcpConnection connection;
    bool disposed;

    TcpLink(ITcpConnection connection) => this.connection = connection;

    /// <summary>Returns at once. The connection is made in the background; see <see cref="State"/>.</summary>
    public static TcpLink Open(string host, int port) => new(Transport.Open(host, port));

    public LinkState State => disposed ? LinkState.Closed : connection.State;

    /// <inheritdoc cref="ITcpConnection.Error"/>
    public string Error => connection.Error;

    /// <summary>Bytes that can be read now.</summary>
    public int Available => disposed ? 0 : connection.Available;

    /// <summary>Reads the bytes that have arrived, at most "count", and returns how many.</summary>
    public int Read(byte[] into, int at, int count) => disposed ? 0 : connection.Read(into, at, count);

    /// <summary>
    /// Throws if the link is not open. Waits if the peer is slow to receive the bytes, and throws if that takes too
    /// long.
    /// </summary>
    public void Write(byte[] from, int count)
    {
        if (State != LinkState.Open)
            throw new IOException("the link is not open");

        connection.Write(from, count);
    }

    public void Dispose()
    {
        if (disposed)
            return;

        disposed = true;
        connection.Dispose();
    }
}
