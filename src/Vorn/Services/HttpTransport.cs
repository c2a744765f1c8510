using System.Net.Http.Headers;

namespace Vorn;

/// <summary>Requests over the network, carried on background threads.</summary>
sealed class HttpTransport : IHttpTransport
{
    static readonly TimeSpan silence = TimeSpan.FromSeconds(30);
    static readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan };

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
        Task.Run(() => Run(reply, method, url, body, type, timeoutSeconds, headers, stop), CancellationToken.None);
        return reply;
    }

    static async Task Run(
        HttpReply reply,
        string method,
        string url,
        byte[]? body,
        string type,
        int timeoutSeconds,
        string? headers,
        CancellationToken stop
    )
    {
        using var limit = new CancellationTokenSource(
            timeoutSeconds > 0 ? TimeSpan.FromSeconds(timeoutSeconds) : Timeout.InfiniteTimeSpan
        );
        using var quiet = new CancellationTokenSource(silence);
        using var any = CancellationTokenSource.CreateLinkedTokenSource(stop, limit.Token, quiet.Token);
        try
        {
            using var request = new HttpRequestMessage(new HttpMethod(method), url);
            if (body != null)
            {
                request.Content = new ByteArrayContent(body);
                if (type != "")
                    request.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
            }
            foreach (
                var line in (headers ?? "").Split(
                    '\n',
                    StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries
                )
            )
            {
                int colon = line.IndexOf(':');
                if (colon > 0)
                    request.Headers.TryAddWithoutValidation(line[..colon], line[(colon + 1)..].Trim());
            }
            using var response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, any.Token);
            reply.Status = (int)response.StatusCode;
            await ReadBody(reply, response, quiet, any.Token);
            if (reply.Status >= 400)
                reply.Error = $"HTTP {reply.Status} {response.ReasonPhrase}".TrimEnd();
        }
        catch (OperationCanceledException)
        {
            reply.Error =
                stop.IsCancellationRequested ? "cancelled"
                : limit.IsCancellationRequested ? $"no full answer within {timeoutSeconds} s"
                : "the server fell silent";
        }
        catch (Exception e)
        {
            reply.Error = (e.InnerException ?? e).Message is { Length: > 0 } text ? text : e.GetType().Name;
        }
        reply.Done = true;
    }

    static async Task ReadBody(
        HttpReply reply,
        HttpResponseMessage response,
        CancellationTokenSource quiet,
        CancellationToken any
    )
    {
        long length = response.Content.Headers.ContentLength ?? 0;
        using var into = new MemoryStream();
        var part = new byte[16384];
        await using var from = await response.Content.ReadAsStreamAsync(any);
        while (true)
        {
            quiet.CancelAfter(silence);
            int count = await from.ReadAsync(part, any);
            if (count == 0)
                break;

            into.Write(part, 0, count);
            if (length > 0)
                reply.Progress = Math.Min(1f, (float)into.Length / length);
        }
        reply.Bytes = into.ToArray();
    }
}
