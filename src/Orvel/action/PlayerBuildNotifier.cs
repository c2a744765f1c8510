namespace Orvel;

/// <summary>Notifies listeners when a character has been built.</summary>
public sealed class PlayerBuildNotifier : Singleton<PlayerBuildNotifier>
{
    public interface Listener
    {
        void OnPlayerComplete(Player player);
    }

    readonly ListenerList<Listener> m_listeners = new();

    public void RegisterListener(Listener ls) => m_listeners.Add(ls);

    public void RemoveListener(Listener ls) => m_listeners.Remove(ls);

    public void RemoveAllListeners() => m_listeners.Clear();

    /// <summary>
    /// Notifies the listeners, unless <paramref name="bChangeEquipBuild"/> is set. The build of a hero calls this
    /// twice, the second time always without that flag.
    /// </summary>
    public void NotifyPlayerBuild(Player pl, bool bChangeEquipBuild)
    {
        if (!bChangeEquipBuild)
            m_listeners.Tell(pl, static (listener, player) => listener.OnPlayerComplete(player));
    }
}
