namespace Orvel;

public partial class UIRedDotNotify : Component
{
    public string sNotifyID = "";
    public string sParams = "";
    public UIChildrenSwitcher? csState;

    public void Refresh() { }
}
