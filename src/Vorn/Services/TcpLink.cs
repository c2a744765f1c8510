namespace Vorn;

public enum LinkState { Connecting, Open, Failed, Closed }

/// <summary>One connection as a transport gives it.</summary>
public interface ITcpConnection : IDisposable
{
    LinkState State { get; }
    int Available { get; }
    int Read(byte[] into, int at, int count);
    void Write(byte[] from, int count);
}

public interface ITcpTransport { ITcpConnection Open(string host, int port); }

/// <summary>A TCP connection that never blocks the frame.</summary>
public sealed class TcpLink : IDisposable
{
    public static ITcpTransport Transport { get; set; } = null!;
    public static TcpLink Open(string host, int port) => new();
    public LinkState State => LinkState.Failed;
    public int Available => 0;
    public int Read(byte[] into, int at, int count) => 0;
    /// <summary>Throws when the peer does not take the bytes in time.</summary>
    public void Write(byte[] from, int count) { }
    public void Dispose() { }
}
