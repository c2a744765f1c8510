namespace Orvel;

/// <summary>Texts and settings for one kind of mail. Texts of the mail itself override these.</summary>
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
