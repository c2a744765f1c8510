/*
 * Answers requests by calling the server directly, with only the path, query and body. Start
 * returns a reply object, which Fill completes at once or after the slow fault's delay.
 */
namespace Orvel.StandIn;

/// <summary>Gate requests without sockets.</summary>
sealed class InProcessHttp(StandInServer server) : IHttpTransport
{
    public HttpReply Start(
        string method,
        string url,
        byte[]? body,
        string type,
        int timeoutSeconds,
        string? headers,
        CancellationToken stop
    )
    {
        var reply = new HttpReply();
        // Without a delay the reply is complete on return. Otherwise, cancelling the token during
        // the delay keeps Fill from running.
        if (server.Faults.Slow == 0)
            Fill(reply, url, body);
        else
            _ = Task.Delay(server.Faults.Slow, stop).ContinueWith(_ => Fill(reply, url, body), stop);
        return reply;
    }

    void Fill(HttpReply reply, string url, byte[]? body)
    {
        var answer = server.Answer(new Uri(url).PathAndQuery, body ?? []);
        reply.Status = answer.Status;
        reply.Bytes = answer.Body;
        if (answer.Status >= (int)System.Net.HttpStatusCode.BadRequest)
            reply.Error = $"HTTP {answer.Status}";
        reply.Progress = 1;
        // Set last, when the other members already hold the result.
        reply.Done = true;
    }
}
