using System.Globalization;
using System.Text;
using System.Text.Json;
using Vorn.Lua;

namespace Orvel;

public static partial class LogMgr
{
    const int UploadSeconds = 10;

    /// <summary>Signs the upload; shared with the log service and never sent.</summary>
    [NotForScripts]
    internal static string key => InstallSettings.Get("log_key");

    /// <summary>
    /// Sends the log of this run and what is known of the user to the log service, if this installation has one.
    /// </summary>
    public static void PushLogCacheToServer()
    {
        string url = InstallSettings.Get("log_url");
        string secret = key;
        if (url == "" || secret == "")
            return;

        string upload = MakeUpload(DateTimeOffset.UtcNow.ToUnixTimeSeconds(), secret);
        Task.Run(() =>
        {
            string reply = SDKRequest(url, upload, "", "POST");
            if (MessageIn(reply) is { } msg)
                Engine.Post(() => Report.Error(msg));
        });
    }

    /// <summary>
    /// Sends a JSON text and returns the reply, even one with an error status. Empty if no reply comes. The method
    /// blocks, so call it from a task of its own.
    /// </summary>
    [NotForScripts]
    public static string SDKRequest(string url, string str, string header, string method)
    {
        using var stop = new CancellationTokenSource();
        var reply = HttpCall.Transport.Start(
            method,
            url,
            str == "" ? null : Encoding.UTF8.GetBytes(str),
            "application/json",
            UploadSeconds,
            header == "" ? null : "Authorization: " + header,
            stop.Token
        );
        if (!SpinWait.SpinUntil(() => reply.Done, TimeSpan.FromSeconds(UploadSeconds + 1)))
            stop.Cancel();
        return reply.Done ? Encoding.UTF8.GetString(reply.Bytes) : "";
    }

    internal static string MakeUpload(long seconds, string secret)
    {
        string title = "nouser";
        var dump = new StringBuilder();
        if (UserSelf.Cur is { src: { } user } self)
        {
            GameDump.DumpNexus(self, 0, dump);
            title = $"{user.Alias}-{self.GetID()}";
        }
        string body;
        string timestamp = seconds.ToString(CultureInfo.InvariantCulture);
        lock (oLockLogFile)
            body = $"{sbLog}\n{dump}";
        string sign = GameUtils.Hash_MD5_32($"body={body}&timestamp={timestamp}&title={title}&{secret}", false);
        return new JsonWriter()
            .Object()
            .Name("title")
            .Value(title)
            .Name("body")
            .Value(body)
            .Name("timestamp")
            .Value(timestamp)
            .Name("sign")
            .Value(sign)
            .End()
            .ToString();
    }

    static string? MessageIn(string reply)
    {
        try
        {
            using var json = JsonDocument.Parse(reply);
            var root = json.RootElement;
            if (root.ValueKind != JsonValueKind.Object || !root.TryGetProperty("msg", out var message))
                return null;

            return message.ValueKind == JsonValueKind.Null ? null : message.ToString();
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null; // a malformed reply has no message
        }
    }
}
