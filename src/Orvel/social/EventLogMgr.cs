using Vorn.Lua;

namespace Orvel;

/// <summary>A log of the last seven days. The client itself adds no entries; scripts may.</summary>
public sealed class EventLogMgr : Singleton<EventLogMgr>
{
    /// <summary>The least number of seconds between two refreshes, for <see cref="CanRefreshGuildInfo"/>.</summary>
    public const int nRefreshTime = 0;
    public const int nSevenDaysSecond = 604800;

    /// <summary>Notified of each new entry.</summary>
    public interface Listener
    {
        void OnEventLogUpdate(Entity.Event evt);
    }

    readonly ListenerList<Listener> lstListener = new();

    /// <summary>All entries in the order of their arrival; an id may occur several times.</summary>
    readonly List<Entity.Event> lstEvents = [];

    /// <summary>The latest entry of each id, in the order in which the ids first came.</summary>
    readonly OrderedDictionary<long, Entity.Event> mapEvents = [];

    [NotForScripts]
    public void AddListener(Listener ls) => lstListener.Add(ls);

    [NotForScripts]
    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void UpdateEventLog(Entity.Event? evt)
    {
        if (evt == null)
            return;

        mapEvents[evt.Id] = evt;
        lstEvents.Add(evt);
        lstListener.Tell(evt, static (listener, entry) => listener.OnEventLogUpdate(entry));
    }

    /// <summary>All entries in the order of their arrival. Reading it removes the expired ones.</summary>
    public List<Entity.Event> lstRoleEvents
    {
        get
        {
            lstEvents.RemoveAll(IsExpireLog);
            return lstEvents;
        }
    }

    /// <summary>Whether the entry is seven days old or older; true for null.</summary>
    public bool IsExpireLog(Entity.Event? evt) => evt == null || GameTime.CurServerTime - evt.Stamp >= nSevenDaysSecond;

    public List<Entity.Event> GetValidLogs() => [.. mapEvents.Values.Where(evt => !IsExpireLog(evt))];

    public List<Entity.Event> GetEventLogsByType(int idx) => GetValidLogs().FindAll(evt => evt.Idx == idx);

    public void Clear()
    {
        lstEvents.Clear();
        mapEvents.Clear();
    }

    /// <summary>Orders by rising id; 0 when either is null.</summary>
    public int CompareById(Entity.Event? a, Entity.Event? b) =>
        a == null || b == null || a == b ? 0
        : a.Id > b.Id ? 1
        : -1;

    public int CompareStamp(Entity.Event? a, Entity.Event? b) => EventMgr.Instance.CompareStamp(a, b);

    public bool CanRefreshGuildInfo(int stamp) => GameTime.CurServerTime - stamp >= nRefreshTime;

    // Guilds leave no log in this game.
    public Entity.Event? GetEventLog(int idx, long id, long id2) => null;

    public List<Entity.Event> GetGuildLogs() => [];

    public List<Entity.Event> GetGuildApplications() => [];

    public void GetGuildMember(Entity.Event evt) { }
}
