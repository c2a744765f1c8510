namespace Orvel;

/// <summary>
/// Notifies listeners of announcements to all players. The client itself makes none: scripts can pass them to
/// <see cref="RecvEvent"/>.
/// </summary>
public sealed class EventMgr : Singleton<EventMgr>
{
    /// <summary>Notified of each announcement.</summary>
    public interface Listener
    {
        void OnEventUpdate(Entity.Event evt);
    }

    /// <summary>Sorts the newest first.</summary>
    public sealed class eventTimeCompare : IComparer<Entity.Event>
    {
        public int Compare(Entity.Event? x, Entity.Event? y) => (y?.Stamp ?? 0).CompareTo(x?.Stamp ?? 0);
    }

    readonly ListenerList<Listener> lstListener = new();

    /// <summary>Announcements by event index. The client itself adds none.</summary>
    public readonly Dictionary<int, List<Entity.Event>> mapEvents = [];

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void RecvEvent(Entity.Event evt) =>
        lstListener.Tell(evt, static (listener, announced) => listener.OnEventUpdate(announced));

    public List<Entity.Event>? GetEvents(int idx) => mapEvents.GetValueOrDefault(idx);

    /// <summary>
    /// Orders the newest first. Do not use it with <see cref="List{T}.Sort()"/>: two events with the same stamp give 1
    /// in either order.
    /// </summary>
    public int CompareStamp(Entity.Event? a, Entity.Event? b) =>
        a == null || b == null || a == b ? 0
        : b.Stamp < a.Stamp ? -1
        : 1;

    // The client stores no single events: these four change nothing and find nothing.
    public void UpdateEvents(Entity.Event evt) { }

    public void RemoveEvents(int idx, long id) { }

    public Entity.Event? GetEvent(int idx, long id, long id2) => null;

    public Entity.Event? GetEventOfSelf(int idx, long id) => null;
}
