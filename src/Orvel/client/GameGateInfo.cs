namespace Orvel;

/// <summary>One server to log in to, with the address of its gate API.</summary>
public sealed class GameGateInfo
{
    public int id;
    public int group;
    public int port;
    public string name = "";
    public string ip = "";
    public string ver = "";

    /// <summary>Bits: 1 new, 2 hot, 4 recommended.</summary>
    public int status;
    public int tag;
    public string APIHost = "";
    public string FeedBackHost = "";
    public string confbranch = "";

    /// <summary>
    /// Whether requests to this server get a unique mark. By the mark, the server recognises a request that is sent
    /// again, and does not carry it out twice. It returns the mark with the answer.
    /// </summary>
    public bool knowsRepeats;

    /// <summary>The versions of the client that the server accepts.</summary>
    public readonly List<string> lstSupportVers = [];

    public string LastSupportVersion => lstSupportVers.Count > 0 ? lstSupportVers[^1] : "";

    public bool IsSupportVersion(string sFullVer) => lstSupportVers.Contains(sFullVer);

    public bool IsMatchPartVersion(string sPartVersion) =>
        lstSupportVers.Exists(version => version.Contains(sPartVersion, StringComparison.Ordinal));

    public override string ToString() => name + ip;
}
