namespace Vorn;

/// <summary>What one request comes to; filled by a transport on any thread.</summary>
public sealed class HttpReply
{
    public volatile bool Done;
    public string Error = "";
    public int Status;
    public float Progress;
    public byte[] Bytes = [];
}

/// <summary>Carries requests; replaced by tests and by the stand-in server.</summary>
public interface IHttpTransport
{
    HttpReply Start(string method, string url, byte[]? body, string type, int timeoutSeconds, string? headers, CancellationToken stop);
}

/// <summary>A web request that has started; read it frame by frame.</summary>
public sealed class HttpCall : IDisposable
{
    public static HttpCall Get(string url, int timeoutSeconds = 0, string? headers = null) => new();
    public static HttpCall Post(string url, byte[] body, string type, int timeoutSeconds = 0, string? headers = null) => new();
    public static IHttpTransport Transport { get; set; } = null!;
    public bool IsDone => false;
    /// <summary>Empty when all is well; a status of 400 and above is an error too.</summary>
    public string Error => "";
    public int Status => 0;
    public float Progress => 0;
    public string Text => "";
    public byte[] Bytes => [];
    public void Dispose() { }
}
