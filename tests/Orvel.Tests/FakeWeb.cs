/*
 * Stands in for the HTTP transport: the constructor puts the instance into HttpCall.Transport, so
 * a test creates it before the client sends anything. Start records the request and runs Answer
 * before it returns. A test completes the reply with Done, either inside Answer or later on a
 * request kept in Requests, since both hold the same Reply object.
 */
using System.Text;

namespace Orvel.Tests;

/// <summary>
/// Takes HTTP requests without sockets, and passes each one to <see cref="Answer"/>, which may also leave it
/// unanswered.
/// </summary>
public sealed class FakeWeb : IHttpTransport
{
    public sealed record Request(
        string Method,
        string Url,
        string Body,
        string Type,
        int TimeOut,
        string? Headers,
        HttpReply Reply
    );

    public readonly List<Request> Requests = [];
    public Action<Request> Answer = _ => { };

    public FakeWeb() => HttpCall.Transport = this;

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
        var request = new Request(
            method,
            url,
            Encoding.UTF8.GetString(body ?? []),
            type,
            timeoutSeconds,
            headers,
            new()
        );
        Requests.Add(request);
        Answer(request);
        return request.Reply;
    }

    public static void Done(Request request, string body, string error = "")
    {
        request.Reply.Bytes = Encoding.UTF8.GetBytes(body);
        request.Reply.Error = error;
        request.Reply.Status = error == "" ? 200 : 500;
        // Set last, so that code which waits for Done finds bytes, error and status filled in.
        request.Reply.Done = true;
    }
}
