namespace Orvel;

/// <summary>What a kind of mail says when the mail itself doesn't.</summary>
public sealed class MailConf
{
    public int idx, nVisibility;
    public string sender = "", title = "", content = "";
    public int nNoDelete;
    public FunctionParamSet? fps;
}
