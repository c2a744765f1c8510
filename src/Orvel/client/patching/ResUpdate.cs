using System.Globalization;
using System.Xml;

namespace Orvel;

/// <summary>
/// Brings the downloaded files up to date. Reads the patch list, deletes the files that it lists for deletion, and
/// downloads those that are missing or changed, one at a time.
/// </summary>
public sealed class ResUpdate : Component
{
    const float LookAtList = 0.2f;
    const float LookAtFile = 0.1f;
    const float BetweenFiles = 0.05f;

    public static Node? goInst;

    /// <summary>Alive and active while an update runs.</summary>
    public static ResUpdate? Cur;
    public static HttpCall? curDLWebReq;

    // Time-outs in seconds, and numbers of retries. Nothing uses the retries yet.
    public static int nPatchXmlTimeOut;
    public static int nPatchXmlRetry;
    public static int nDownloadBytesTimeOut;
    public static int nDownloadBytesRetry;

    /// <summary>The result of the latest update.</summary>
    public static ResUpdateResult? sResult;

    [NotData]
    public readonly List<string> lstFileDelete = [];

    [NotData]
    public readonly List<UpdateResNode> lstUpdateFileQueue = [];

    [NotData]
    public readonly FunctionParamSet lstFlags = new();

    /// <summary>Bytes to download.</summary>
    public long lLength { get; private set; }

    /// <summary>How far the update is, in percent.</summary>
    public int progress { get; private set; }
    public string sCurFileName { get; private set; } = "";
    public int nTotalUpdateFileCount { get; private set; }

    static ResUpdate()
    {
        Reset();
        StaticState.Register(Reset);
    }

    static void Reset()
    {
        goInst = null;
        Cur = null;
        curDLWebReq = null;
        sResult = null;
        nPatchXmlTimeOut = 2;
        nPatchXmlRetry = 2;
        nDownloadBytesTimeOut = 300;
        nDownloadBytesRetry = 2;
    }

    public static void InitAndStartUpdate()
    {
        if (Cur.IsAlive())
            return;

        var with = new FunctionParamSet(Settings.Get("ResUpdateParams"));
        nPatchXmlTimeOut = with.SafeI("PatchTimeOut", nPatchXmlTimeOut);
        nPatchXmlRetry = with.SafeI("PatchXmlRetry", nPatchXmlRetry);
        nDownloadBytesTimeOut = with.SafeI("DownloadBytesTimeOut", nDownloadBytesTimeOut);
        nDownloadBytesRetry = with.SafeI("DownloadBytesRetry", nDownloadBytesRetry);
        goInst = new Node("ResUpdate");
        goInst.Persist();
        Cur = goInst.Add<ResUpdate>();
    }

    public int GetProgress() => progress;

    /// <summary>
    /// The name of the file that is being downloaded, and its progress in percent. False if there is none.
    /// </summary>
    public bool GetFileProgress(out int prog, out string sFile)
    {
        prog = curDLWebReq != null ? Num.Round(curDLWebReq.Progress * 100) : 0;
        sFile = curDLWebReq != null ? sCurFileName : "";
        return curDLWebReq != null;
    }

    protected override void OnFirstStep() => Run(crUpdate());

    IEnumerator<Wait> crUpdate()
    {
        sResult = new();
        yield return Wait.For(Run(crGetUpdateInfo()));
        yield return Wait.For(Run(crDoUpdate()));
        Node.Active = false;
        Engine.Destroy(Node);
        Cur = null;
    }

    public static string GetVersionUrl() => $"{AppConfig.GetUpdateWWW()}patch.xml?nocache={Rng.Range(0, int.MaxValue)}";

    IEnumerator<Wait> crGetUpdateInfo()
    {
        // Without a server for patches there is nothing to update, and that is no error.
        if (AppConfig.GetUpdateWWW() == "")
            yield break;

        string url = GetVersionUrl();
        if (!IsTrusted(url))
        {
            FailList("the server for patches is not reached over HTTPS");
            yield break;
        }
        LogMgr.Log(LogMgr.LOG_NETWORK, "Downloading ver index at:" + url);
        using var call = HttpCall.Get(url, nPatchXmlTimeOut);
        while (!call.IsDone)
            yield return Wait.Seconds(LookAtList);
        LogMgr.Log(LogMgr.LOG_NETWORK, "Downloading ver index end");
        if (call.Error != "")
        {
            FailList(call.Error);
            yield break;
        }
        ParseVersionFileFromString(call.Text);
        LogMgr.Log(LogMgr.LOG_NETWORK, call.Text);
    }

    static void FailList(string error)
    {
        LogMgr.LogError(LogMgr.LOG_NETWORK, "verindex " + error);
        sResult!.sError = "无法获取";
    }

    /// <summary>
    /// Whether the patch list may come from this address: over HTTPS, or from this machine. The list says which files
    /// are genuine, so nobody on the way may change it.
    /// </summary>
    static bool IsTrusted(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri is { Scheme: "http", IsLoopback: true });

    /// <summary>
    /// Reads the patch list. If it is not valid XML, nothing is updated. If the length of a file to download is not a
    /// number, the files before it are updated, but nothing is deleted.
    /// </summary>
    public void ParseVersionFileFromString(string? src)
    {
        if (string.IsNullOrEmpty(src))
            return;

        lstUpdateFileQueue.Clear();
        lLength = 0;
        try
        {
            var doc = Xml.Parse(src, out string? error);
            if (error != null)
                throw new FormatException(error);

            foreach (XmlElement el in doc.GetElementsByTagName("file"))
            {
                var node = new UpdateResNode();
                node.ParseXml(el);
                if (ResUpdateRecord.Instance.HasDownloadedBundle(node.resName, node.md5))
                    continue;

                lLength += long.Parse(el.GetAttribute("length"), NumberStyles.Integer, CultureInfo.InvariantCulture);
                lstUpdateFileQueue.Add(node);
            }
            lstFileDelete.Clear();
            foreach (XmlElement el in doc.GetElementsByTagName("filedelete"))
                lstFileDelete.Add(el.GetAttribute("name"));
            if (XmlUtils.XmlGetOneChildElement(doc, "flags") is { } flags)
                foreach (XmlAttribute flag in flags.Attributes)
                    lstFlags.Set(flag.Name, flag.Value);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            LogMgr.Log(LogMgr.LOG_NETWORK, "解析Version Index失败:" + e.Message);
        }
    }

    IEnumerator<Wait> crDoUpdate()
    {
        ResUpdateRecord.Instance.DeleteLocalFiles(lstFileDelete);
        nTotalUpdateFileCount = lstUpdateFileQueue.Count;
        LogMgr.Log(LogMgr.LOG_NETWORK, $"Patch Count={nTotalUpdateFileCount}");
        yield return Wait.For(Run(crDoDownload()));
    }

    IEnumerator<Wait> crDoDownload()
    {
        Track(2, "热更开始");
        sResult!.nNewFileCount = lstUpdateFileQueue.Count;
        progress = 0;
        while (lstUpdateFileQueue.Count > 0)
        {
            var node = lstUpdateFileQueue[0];
            if (!ResUpdateRecord.Instance.HasDownloadedBundle(node.resName, node.md5))
            {
                sCurFileName = node.resName;
                int before = nTotalUpdateFileCount - lstUpdateFileQueue.Count;
                curDLWebReq = HttpCall.Download(
                    node.url != "" ? node.url : AppConfig.GetUpdateWWW() + "patch" + node.resName,
                    nDownloadBytesTimeOut
                );
                while (!curDLWebReq.IsDone)
                {
                    progress = (int)((curDLWebReq.Progress + before) / nTotalUpdateFileCount * 100);
                    yield return Wait.Seconds(LookAtFile);
                }
                progress = Num.Round((before + 1) * 100f / nTotalUpdateFileCount);
                Finish(curDLWebReq, node);
                curDLWebReq = null;
            }
            lstUpdateFileQueue.RemoveAt(0);
            yield return Wait.Seconds(BetweenFiles);
        }
        progress = 100;
        Track(3, "热更完成");
    }

    /// <summary>Stores the file. A failed download is left for the next start.</summary>
    static void Finish(HttpCall call, UpdateResNode node)
    {
        if (call.Error == "")
        {
            if (ResUpdateProc.ProcResUpdate(call, node))
                sResult!.nDownloadCount++;
            return;
        }
        LogMgr.LogError(LogMgr.LOG_NETWORK, $"DL:{node.resName}{call.Error}");
        call.Dispose();
    }

    static void Track(int module, string name)
    {
        var data = new FunctionParamSet();
        data.Set("module_id", module);
        data.Set("module_name", name);
        data.Set("result", "success");
        data.Set("event", "vq_module_conversion");
        PlatformInterface.SetTrackData(data);
    }
}
