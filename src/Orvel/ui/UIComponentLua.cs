namespace Orvel;

public partial class UIComponentLua : Component
{
    public LuaNode? nodeEvent;
    public string sEventStart = "";
    public string sEventUpdate = "";
    public string sEventLateUpdate = "";
    public string sEventOnEnable = "";
    public string sEventOnDisable = "";
    public string sEventOnScrollView = "";
}
