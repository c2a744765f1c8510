namespace Orvel;

public partial class RedNotify_Lua : RedNotifyNode
{
    public ScriptObject? mScrObj;
}
