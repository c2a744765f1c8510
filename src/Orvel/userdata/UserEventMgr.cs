namespace Orvel;

/// <summary>The events of the logged-in player except line-ups, each in its last version.</summary>
public sealed class UserEventMgr : GameEventList<UserEventMgr.Listener>
{
    /// <summary>One event that was added or has changed.</summary>
    public sealed class UserEvent
    {
        public int status;
        public long itemIdx;
        public GameEvent evt = null!;

        public override string ToString() => $"UserEvent: {status}-{itemIdx}";
    }

    /// <summary>Hears of each event.</summary>
    public interface Listener
    {
        void OnUserEventUpdate(UserEvent ev);
    }

    /// <summary>Passes events on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnUserEventUpdate(UserEvent ev) => NotifyLua("OnUserEventUpdate", ScriptUtils.GetParams1(ev));
    }

    public UserEventMgr(UserSelf owner) { }

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    /// <summary>A later version takes the place of the earlier one.</summary>
    public void AddUpdate(GameEvent evadd)
    {
        Keep(evadd, held => held.src.Id == evadd.src.Id);
        lstListener.Tell(
            new UserEvent
            {
                status = evadd.src.Status,
                itemIdx = evadd.src.Arg64,
                evt = evadd,
            },
            static (listener, ev) => listener.OnUserEventUpdate(ev)
        );
    }

    public List<GameEvent> GetUserEventByIdx(int idx, int buildingIdx) =>
        lstEvent.FindAll(evt => Fits(evt, idx, buildingIdx));

    public GameEvent? GetAUserEventByIdx(int idx, int buildingIdx) => lstEvent.Find(evt => Fits(evt, idx, buildingIdx));

    static bool Fits(GameEvent evt, int idx, int arg) =>
        evt.src.Status != OBJECT_STATUS_REMOVED && evt.src.Idx == idx && evt.src.ArgA == arg;

    public int GetItemStatus(long id) => lstEvent.FindLast(evt => evt.src.Arg64 == id)?.src.Status ?? 0;

    public int GetPosByItemId(long id) => lstEvent.FindLast(evt => evt.src.Id == id)?.src.Tag ?? 1;

    /// <summary>The id of the last event that is under way and has this Arg64; 0 if there is none.</summary>
    public long GetEventIdByArg64(long id) =>
        lstEvent.FindLast(evt => IsUnderWay(evt.src) && evt.src.Arg64 == id)?.src.Id ?? 0;

    static bool IsUnderWay(Entity.Event evt) =>
        evt.Status is OBJECT_STATUS_WORKING or OBJECT_STATUS_QUEUING or OBJECT_STATUS_GUEST;
}
