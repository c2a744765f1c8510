namespace Vorn;

/// <summary>Opens connections. Tests replace it, for example with the one of the stand-in server.</summary>
public interface ITcpTransport
{
    ITcpConnection Open(string host, int port);
}
