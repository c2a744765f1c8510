namespace Vorn;

/// <summary>Opens connections; replaced by tests and by the stand-in server.</summary>
public interface ITcpTransport
{
    ITcpConnection Open(string host, int port);
}
