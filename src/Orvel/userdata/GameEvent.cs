namespace Orvel;

public partial class GameEvent : DataTreeNode
{
    public Entity.Event? src;
    public List<GameEvent> lstEvent = [];
    public List<UserEventMgr.Listener> lstListener = [];
}
