namespace Orvel;

public partial class EventLogMgr
{
    public List<Entity.Event> lstEvents = [];
}
