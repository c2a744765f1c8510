using System.Net;
using System.Net.Http.Headers;
using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Downloads one file, and goes on where an earlier attempt ended. The constructor does all the work: it returns only
/// when the download has ended.
/// </summary>
[NotForScripts]
public sealed class HttpForCDN
{
    const int buffLength = 2048;
    const int ReadWriteTimeOut = 2000;
    const int TimeOutWait = 5000;
    const int Pause = 50; // milliseconds between reads: the line stays free for the game

    readonly string m_url;
    readonly string m_savePath;

    public HttpForCDN(string url, string savePath)
    {
        m_url = url;
        m_savePath = savePath;
        DownLoadFile();
    }

    /// <summary>Why the download failed; empty when the file is complete.</summary>
    public string Error { get; private set; } = "";

    public void DownLoadFile()
    {
        Error = "";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(m_savePath))!);
            using var file = new FileStream(m_savePath, FileMode.OpenOrCreate, FileAccess.Write);
            long total = GetFileContentLength(m_url);
            if (total <= 0 || total != file.Length)
                Fetch(file, total);
        }
        catch (Exception e)
            when (e is IOException or HttpRequestException or OperationCanceledException or UnauthorizedAccessException)
        {
            Error = e.Message; // the bytes that have arrived are kept for the next attempt
        }
    }

    /// <summary>The file's size in bytes; -1 if the server does not say, and 0 if the request fails.</summary>
    public static long GetFileContentLength(string url)
    {
        try
        {
            using var response = Send(url, 0);
            return response.IsSuccessStatusCode ? response.Content.Headers.ContentLength ?? -1 : 0;
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            return 0;
        }
    }

    /// <summary>Does nothing: a download cannot be stopped.</summary>
    public void Abort() { }

    void Fetch(FileStream file, long total)
    {
        long offset = total > 0 && file.Length > total ? 0 : file.Length;
        var response = Send(m_url, offset);
        bool partial = response.StatusCode == HttpStatusCode.PartialContent;
        bool wrongPlace = partial && response.Content.Headers.ContentRange?.From != offset;
        if (wrongPlace || response.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable)
        {
            response.Dispose();
            response = Send(m_url, 0);
        }
        using (response)
        {
            response.EnsureSuccessStatusCode();
            // Only a partial reply that begins at the offset may be appended. Any other reply is the whole file.
            if (!partial || wrongPlace)
                offset = 0;
            file.SetLength(offset);
            file.Position = offset;
            var headers = response.Content.Headers;
            long? end = total > 0 ? total : headers.ContentRange?.Length ?? offset + headers.ContentLength;
            Report.Info($"start show progress :{offset}/{end}");
            Copy(response, file, end);
            file.Flush(flushToDisk: true);
            if (end != null && file.Length != end)
                Error = $"{file.Length} of {end} bytes came";
        }
    }

    static void Copy(HttpResponseMessage response, FileStream file, long? end)
    {
        using var stream = response.Content.ReadAsStream();
        byte[] part = new byte[buffLength];
        while (true)
        {
            using var limit = new CancellationTokenSource(ReadWriteTimeOut);
            int count = stream.ReadAsync(part, limit.Token).AsTask().GetAwaiter().GetResult();
            if (count == 0)
                return;

            file.Write(part, 0, count);
            Report.Info($"reading show progress :{file.Position}/{end}");
            Thread.Sleep(Pause);
        }
    }

    static HttpResponseMessage Send(string url, long offset)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        if (offset > 0)
            request.Headers.Range = new RangeHeaderValue(offset, null);
        using var limit = new CancellationTokenSource(TimeOutWait);
        return Web.Client.Send(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
    }
}
