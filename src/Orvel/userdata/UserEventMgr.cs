namespace Orvel;

public partial class UserEventMgr
{

    public partial class Listener(object? o1, object? o2) : LuaListener_Base(o1, o2)
    {
        public GameUser? usr;
        public Entity.Event? evt;
    }
}
