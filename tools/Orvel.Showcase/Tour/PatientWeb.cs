using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The real web, but the frame waits for each answer, so that a request does not run out of time on a busy machine.
/// </summary>
sealed class PatientWeb(IHttpTransport web) : IHttpTransport
{
    public HttpReply Start(
        string method,
        string url,
        byte[]? body,
        string type,
        int timeoutSeconds,
        string? headers,
        CancellationToken stop
    ) => Finished(web.Start(method, url, body, type, Tour.Patience, headers, stop));

    public HttpReply Download(string url, int timeoutSeconds, CancellationToken stop) =>
        Finished(web.Download(url, Tour.Patience, stop));

    static HttpReply Finished(HttpReply reply)
    {
        Tour.StandStill(() => reply.Done);
        return reply;
    }
}
