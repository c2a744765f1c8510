/*
 * Carries out web requests in the background and reports through an HttpReply that the caller
 * polls. Start and Download differ in how the request is made and how large the answer may be;
 * both go through Begin, which returns the reply at once while Run fills it in. Run sends the
 * request, lets ReadBody collect the body in memory, and turns failures into an error text. Done
 * is set last, so the other fields are final once it is true.
 */
using System.Net.Http.Headers;

namespace Vorn;

/// <summary>Requests over the network, carried on background threads.</summary>
sealed class HttpTransport : IHttpTransport
{
    /// <summary>
    /// 32 &lt;&lt; 20 is 33,554,432 bytes, or 32 MB; the download limit of 1 &lt;&lt; 30 is 1024 MB
    /// and still fits an int.
    /// </summary>
    const int LargestAnswer = 32 << 20;
    const int LargestDownload = 1 << 30;

    /// <summary>
    /// The longest wait for the response headers, and after that for each further part of the body.
    /// </summary>
    static readonly TimeSpan silence = TimeSpan.FromSeconds(30);

    public HttpReply Start(
        string method,
        string url,
        byte[]? body,
        string type,
        int timeoutSeconds,
        string? headers,
        CancellationToken stop
    ) => Begin(() => MakeRequest(method, url, body, type, headers), timeoutSeconds, LargestAnswer, stop);

    public HttpReply Download(string url, int timeoutSeconds, CancellationToken stop) =>
        Begin(() => new HttpRequestMessage(HttpMethod.Get, url), timeoutSeconds, LargestDownload, stop);

    /// <summary>
    /// Starts the request on a background thread. It is also made there, so that a bad address fails like any other
    /// error of a request.
    /// </summary>
    static HttpReply Begin(Func<HttpRequestMessage> make, int timeoutSeconds, int mostBytes, CancellationToken stop)
    {
        var reply = new HttpReply();
        // The stop token is not given to Task.Run: if it were already cancelled, Run would never
        // start and Done would stay false.
        Task.Run(() => Run(reply, make, timeoutSeconds, mostBytes, stop), CancellationToken.None);
        return reply;
    }

    static HttpRequestMessage MakeRequest(string method, string url, byte[]? body, string type, string? headers)
    {
        var request = new HttpRequestMessage(new HttpMethod(method), url);
        if (body != null)
        {
            request.Content = new ByteArrayContent(body);
            if (type != "")
                request.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        }

        foreach (string line in (headers ?? "").Split('\n'))
        {
            if (line.Split(':', 2, StringSplitOptions.TrimEntries) is [not "" and var name, var value])
                request.Headers.TryAddWithoutValidation(name, value);
        }

        return request;
    }

    static async Task Run(
        HttpReply reply,
        Func<HttpRequestMessage> make,
        int timeoutSeconds,
        int mostBytes,
        CancellationToken stop
    )
    {
        // A time-out of zero or less means no overall limit; the silence limit still applies.
        using var limit = new CancellationTokenSource(
            timeoutSeconds > 0 ? TimeSpan.FromSeconds(timeoutSeconds) : Timeout.InfiniteTimeSpan
        );
        using var quiet = new CancellationTokenSource(silence);
        using var any = CancellationTokenSource.CreateLinkedTokenSource(stop, limit.Token, quiet.Token);
        try
        {
            using var request = make();
            // Returns once the headers are in, so that ReadBody can count the bytes, report
            // progress and restart the silence timer.
            using var response = await Web.Client.SendAsync(
                request,
                HttpCompletionOption.ResponseHeadersRead,
                any.Token
            );
            reply.Status = (int)response.StatusCode;
            // The body of an error status is read too, so the caller can see what the server said.
            await ReadBody(reply, response, mostBytes, quiet, any.Token);
            if (reply.Status >= (int)System.Net.HttpStatusCode.BadRequest)
                reply.Error = $"HTTP {reply.Status} {response.ReasonPhrase}".TrimEnd();
        }
        catch (OperationCanceledException)
        {
            // All three sources cancel the same linked token, so they are asked in turn; if
            // neither the caller nor the time limit fired, it was the silence timer.
            reply.Error =
                stop.IsCancellationRequested ? "cancelled"
                : limit.IsCancellationRequested ? $"no full answer within {timeoutSeconds} s"
                : "the server fell silent";
        }
        catch (Exception e)
        {
            // The inner exception usually names the real cause, such as a refused connection.
            reply.Error = (e.InnerException ?? e).Message is { Length: > 0 } text ? text : e.GetType().Name;
        }
        // This volatile write comes after all others, so a thread that sees Done also sees the
        // finished result.
        reply.Done = true;
    }

    static async Task ReadBody(
        HttpReply reply,
        HttpResponseMessage response,
        int mostBytes,
        CancellationTokenSource quiet,
        CancellationToken any
    )
    {
        // Zero stands for an unknown length, which leaves Progress at 0 until the end.
        long length = response.Content.Headers.ContentLength ?? 0;
        using var into = new MemoryStream();
        byte[] part = new byte[16384];
        await using var from = await response.Content.ReadAsStreamAsync(any);
        while (true)
        {
            // Restarts the countdown before each read, so a slow but steady answer is not cut off.
            quiet.CancelAfter(silence);
            int count = await from.ReadAsync(part, any);
            if (count == 0)
                break;

            // A declared length over the limit fails at the first part; the running count catches
            // answers that declare none.
            if (Math.Max(length, into.Length + count) > mostBytes)
                throw new InvalidDataException($"the answer is larger than {mostBytes >> 20} MB");

            into.Write(part, 0, count);
            if (length > 0)
                reply.Progress = Math.Min(1f, (float)into.Length / length);
        }
        reply.Bytes = into.ToArray();
    }
}
