namespace Orvel;

public partial class SystemNotificationMgr : Singleton<SystemNotificationMgr>
{
    public string sNotifycationID = "";
    public string sNotifycationName = "";
}
