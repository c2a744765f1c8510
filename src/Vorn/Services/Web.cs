using System.Net;

namespace Vorn;

/// <summary>The HTTP client for all requests over the network.</summary>
public static class Web
{
    /// <summary>
    /// A connection that was not used for this long is closed. Servers usually drop theirs after 5 seconds or more, and
    /// a request that comes at that moment is lost.
    /// </summary>
    static readonly TimeSpan idle = TimeSpan.FromSeconds(2);

    /// <summary>Has no time limit of its own: that is up to each request.</summary>
    public static HttpClient Client { get; } = Open(HttpClient.DefaultProxy);

    internal static HttpClient Open(IWebProxy proxy)
    {
        var handler = new SocketsHttpHandler { Proxy = new OuterProxy(proxy), PooledConnectionIdleTimeout = idle };
        return new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan };
    }

    /// <summary>The user's proxy, except for loopback addresses such as localhost.</summary>
    sealed class OuterProxy(IWebProxy users) : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => users.Credentials;
            set => users.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : users.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || users.IsBypassed(host);
    }
}
