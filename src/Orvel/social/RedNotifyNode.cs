namespace Orvel;

public partial class RedNotifyNode
{
    public string key = "";
}
