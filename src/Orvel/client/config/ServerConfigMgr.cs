using System.Buffers;
using System.Buffers.Text;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Google.Protobuf;

namespace Orvel;

/// <summary>
/// Fetches the server's tables: asks for a list with the hash of each, downloads those whose cached file differs, and
/// passes the tables on to their holders. Scripts start it, and look at <see cref="nStatus"/> and
/// <see cref="nMissingCount"/> afterwards.
/// </summary>
public sealed partial class ServerConfigMgr : Singleton<ServerConfigMgr>, WWWNotifier.Listener
{
    public enum eStatus
    {
        none,
        requesting,
        complete,
    }

    const string PB_PATH_FORMAT = "/conf/{0}.bytes";
    const string TagBrief = "GetConfigBrief";
    const string TagDetail = "GetConfigDetail";
    const int UntilItWorks = 999;

    readonly Dictionary<int, Entity.ConfigBrief> mapConfBrief = [];
    readonly Dictionary<int, List<object>> mapConfRaw = [];
    readonly string sBriefURL = "/v1/bigworld/config/list?branch={0}";
    readonly string sFullConfURL = "/v1/bigworld/config?branch={0}";

    /// <summary>The types in the latest list; <see cref="mapConfBrief"/> also has those of earlier ones.</summary>
    readonly HashSet<int> listed = [];

    /// <summary>
    /// The tables that were downloaded in this exchange. They are used even if they could not be written to the cache.
    /// </summary>
    readonly Dictionary<int, byte[]> downloaded = [];
    bool secondRound;

    public ServerConfigMgr() => WWWNotifier.AddListener(this);

    /// <summary>One of <see cref="eStatus"/>.</summary>
    public int nStatus { get; set; }

    /// <summary>
    /// Once the exchange is complete: how many listed tables are missing or could not be read. A table that did not
    /// come is not missing if the cache has an older copy, which is then used.
    /// </summary>
    public int nMissingCount { get; private set; }

    /// <summary>Starts the exchange, also again after a failure.</summary>
    public void RequestConfig()
    {
        secondRound = false;
        Request(sBriefURL, "", TagBrief);
    }

    /// <summary>Downloads the tables of these types.</summary>
    public void RequstConfigDetail(List<int> types) =>
        Request(sFullConfURL, string.Concat(types.Select(type => $"&file={type}")), TagDetail);

    void Request(string path, string files, string tag)
    {
        if (GameServerMgr.Instance.mCurGate is not { } gate)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "RequestConfig Error: no gate", true);
            return;
        }
        nStatus = (int)eStatus.requesting;
        var options = new FunctionParamSet();
        options.Set("RepeatOnError", UntilItWorks);
        string url = gate.APIHost + string.Format(path, gate.confbranch) + files;
        WWWNotifier.AddRequest(url, tag, options).BelongsToPlayer = false; // the next player needs the tables too
    }

    public void OnWWWDone(WWWNotifier.WWWRequest req)
    {
        if (req.sTag is not (TagBrief or TagDetail))
            return;

        try
        {
            if (req.sTag == TagBrief)
                _RecvConfigBrief(req.RecvText);
            else
                _RecvConfigDetail(req.RecvText);
        }
        catch (Exception e) when (e is InvalidProtocolBufferException or InvalidJsonException or FormatException)
        {
            Fail($"{req.sTag}: the answer cannot be read: {e.Message}");
        }
    }

    public void OnWWWError(WWWNotifier.WWWRequest req)
    {
        if (req.sTag == TagBrief)
            Fail($"GetConfigBrief err:{req.Error}");
        else if (req.sTag == TagDetail)
            Fail($"GetConfig err:{req.Error}");
    }

    /// <summary>
    /// Logs the failure and shows a message. <see cref="nStatus"/> stays as it is, and the exchange may be started
    /// again.
    /// </summary>
    static void Fail(string error)
    {
        LogMgr.LogError(LogMgr.LOG_FUNCTION, error, true);
        HUDInfo.ShowErrorMsg("配置下载失败，请重试");
    }

    void _RecvConfigBrief(string json)
    {
        listed.Clear();
        foreach (var item in ProtoUtils.ParseReply<GetAnyRes>(json).Item)
        {
            var brief = Entity.ConfigBrief.Parser.ParseFrom(item.Data);
            mapConfBrief[brief.ConfigType] = brief;
            listed.Add(brief.ConfigType);
        }
        var stale = new List<int>();
        foreach (var (type, brief) in mapConfBrief)
        {
            string held = Held(type) is { } table ? Hash(table) : "";
            if (held == brief.Hashstr)
                continue;

            LogMgr.Log(LogMgr.LOG_DEVELOPER, $"conf {type} old={held} new={brief.Hashstr}");
            stale.Add(type);
        }
        if (stale.Count == 0)
            _LoadAllConfigFromFile();
        else
            RequstConfigDetail(stale);
    }

    void _RecvConfigDetail(string json)
    {
        bool differs = false;
        foreach (var item in ProtoUtils.ParseReply<GetAnyRes>(json).Item)
        {
            if (!mapConfBrief.TryGetValue(item.Type, out var brief))
                continue;

            byte[] table = item.Data.ToByteArray();
            string hash = Hash(table);
            if (hash.Equals(brief.Hashstr, StringComparison.OrdinalIgnoreCase))
            {
                string digest = GameUtils.HashBuf2String(MD5.HashData(table), false);
                LogMgr.Log(LogMgr.LOG_DEVELOPER, $"cache filelocal:{item.Type}:md5={digest}");
                downloaded[item.Type] = table;
                LocalFileUtils.CacheFileLocal(CacheFile(item.Type), table);
                continue;
            }
            differs = true;
            LogMgr.LogError(
                LogMgr.LOG_FUNCTION,
                $"conf {item.Type} is not the listed one: {hash} came, {brief.Hashstr} is listed",
                true
            );
        }
        if (differs && !secondRound)
        {
            // The tables may have changed since the list was made, so ask for a new one.
            secondRound = true;
            Request(sBriefURL, "", TagBrief);
            return;
        }
        _LoadAllConfigFromFile();
    }

    void _LoadAllConfigFromFile()
    {
        nMissingCount = 0;
        foreach (int type in mapConfBrief.Keys)
        {
            if (!Load(type) && listed.Contains(type))
                nMissingCount++;
        }

        downloaded.Clear();
        nStatus = (int)eStatus.complete;
    }

    bool Load(int type)
    {
        if (Held(type) is not { } table)
        {
            if (listed.Contains(type))
                LogMgr.LogError(LogMgr.LOG_FUNCTION, $"conf {type} is listed, but did not come", true);
            return false;
        }

        if (Apply(type, table))
            return true;

        LocalFileUtils.DeleteFileLocal(CacheFile(type)); // the next exchange fetches it anew
        return false;
    }

    byte[]? Held(int type) => downloaded.GetValueOrDefault(type) ?? LocalFileUtils.LoadFileLocal(CacheFile(type));

    /// <summary>
    /// Passes one table on to its holder, also when the server sends it during play. A failure is logged.
    /// </summary>
    public void SetConfigFromBuffer(int type, byte[] table) => Apply(type, table);

    /// <summary>False if the bytes cannot be read as this table. Any other failure is only logged.</summary>
    bool Apply(int type, byte[] table)
    {
        LogMgr.LogTempProfiling($"SetConfigFromBuffer:{type}");
        try
        {
            Dispatch(type, table);
        }
        catch (InvalidProtocolBufferException e)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"conf {type} cannot be read: {e.Message}", true);
            return false;
        }
        catch (Exception e)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"conf {type} was not taken: {e}", true);
        }
        LogMgr.LogTempProfiling($"SetConfigFromBuffer Done:{type}");
        return true;
    }

    static string CacheFile(int type) => string.Format(PB_PATH_FORMAT, type);

    /// <summary>The MD5 of the table's Base64 text, which is what the list gives.</summary>
    static string Hash(byte[] table)
    {
        const int Part = 3 * 4096;
        using var md5 = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        byte[] text = ArrayPool<byte>.Shared.Rent(Part / 3 * 4);
        for (int at = 0; at < table.Length; at += Part)
        {
            Base64.EncodeToUtf8(table.AsSpan(at, Math.Min(Part, table.Length - at)), text, out _, out int written);
            md5.AppendData(text, 0, written);
        }
        ArrayPool<byte>.Shared.Return(text);
        return GameUtils.HashBuf2String(md5.GetHashAndReset(), false);
    }

    /// <summary>Does nothing: rows are not kept in this form.</summary>
    void _AppendToConfigRawRec(int type, List<object> rows) { }

    public string PrintConf(int type)
    {
        var text = new StringBuilder();
        foreach (object? row in mapConfRaw.GetValueOrDefault(type, []))
            text.Append(_PrintSingleConf(row)).Append('\n');
        return text.ToString();
    }

    static string _PrintSingleConf(object row)
    {
        var text = new StringBuilder();
        foreach (var field in row.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            text.Append(field.GetValue(row)).Append('\t');
        return text.ToString();
    }
}
