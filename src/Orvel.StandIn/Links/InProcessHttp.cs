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
        if (server.Faults.Slow == 0)
            Fill(reply, method, url);
        else
            _ = Task.Delay(server.Faults.Slow, stop).ContinueWith(_ => Fill(reply, method, url), stop);
        return reply;
    }

    void Fill(HttpReply reply, string method, string url)
    {
        var answer = server.Answer(method, new Uri(url).PathAndQuery);
        reply.Status = answer.Status;
        reply.Bytes = answer.Body;
        if (answer.Status >= 400)
            reply.Error = $"HTTP {answer.Status}";
        reply.Progress = 1;
        reply.Done = true;
    }
}
