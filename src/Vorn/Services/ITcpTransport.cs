namespace Vorn;

/// <summary>Opens connections. Tests replace it, for example by that of the stand-in server.</summary>
public interface ITcpTransport
{
    ITcpConnection Open(string host, int port);
}
