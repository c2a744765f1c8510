namespace Vorn;

/// <summary>A connection of an <see cref="ITcpTransport"/>.</summary>
public interface ITcpConnection : IDisposable
{
    LinkState State { get; }

    /// <summary>Why the state is <see cref="LinkState.Failed"/>; empty when that is not known.</summary>
    string Error => "";
    int Available { get; }
    int Read(byte[] into, int at, int count);
    void Write(byte[] from, int count);
}
