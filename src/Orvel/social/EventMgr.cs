namespace Orvel;

/// <summary>Passes on what the server tells everybody.</summary>
public partial class EventMgr : Singleton<EventMgr>
{
    readonly ListenerList<Listener> lstListener = new();

    public interface Listener
    {
        void OnEventUpdate(Entity.Event evt);
    }

    public void AddListener(Listener ls) => lstListener.Add(ls);
    public void RemoveListener(Listener ls) => lstListener.Remove(ls);
    public void RemoveAllListener() => lstListener.Clear();
    public void RecvEvent(Entity.Event evt) => lstListener.Tell(evt, static (listener, e) => listener.OnEventUpdate(e));
}
