namespace Orvel;

/// <summary>What a kind of mail says when the mail itself doesn't.</summary>
public sealed class MailConf
{
    public int idx;
    public int nVisibility;
    public string sender = "";
    public string title = "";
    public string content = "";
    public int nNoDelete;
    public FunctionParamSet? fps;
}
