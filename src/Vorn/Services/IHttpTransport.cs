namespace Vorn;

/// <summary>Carries requests. Tests replace it, for example with the one of the stand-in server.</summary>
public interface IHttpTransport
{
    HttpReply Start(
        string method,
        string url,
        byte[]? body,
        string type,
        int timeoutSeconds,
        string? headers,
        CancellationToken stop
    );

    /// <summary>Fetches a file, which may be far larger than any other answer.</summary>
    HttpReply Download(string url, int timeoutSeconds, CancellationToken stop) =>
        Start("GET", url, null, "", timeoutSeconds, null, stop);
}
