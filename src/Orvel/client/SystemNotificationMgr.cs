namespace Orvel;

/// <summary>Timed notices of the device. A desktop has none, so nothing happens.</summary>
public sealed class SystemNotificationMgr : Singleton<SystemNotificationMgr>
{
    public string sNotifycationID = "tolva";
    public string sNotifycationName = "tolva_timed";

    public void _CreateNotifChannel() { }

    public void ClearAll() { }

    public void AddNotif(long dtTime, string title, string content) { }

    public object? GetLastNotif() => null;
}
