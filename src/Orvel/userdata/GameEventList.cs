namespace Orvel;

/// <summary>
/// The base of lists that keep the latest version of each server event, and notify listeners of each that arrives.
/// </summary>
public abstract class GameEventList<TListener>
    where TListener : class
{
    public readonly List<GameEvent> lstEvent = [];
    protected readonly ListenerList<TListener> lstListener = new();

    public int Count => lstEvent.Count;

    public GameEvent? At(int i) => (uint)i < (uint)lstEvent.Count ? lstEvent[i] : null;

    public void Clear() => lstEvent.Clear();

    public void AddListener(TListener ls) => lstListener.Add(ls);

    public void RemoveListener(TListener ls) => lstListener.Remove(ls);

    public void RemoveAllListener() => lstListener.Clear();

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    /// <summary>Puts the event in the place of its earlier version, or else at the end.</summary>
    protected void Keep(GameEvent evt, Predicate<GameEvent> isEarlierVersion)
    {
        int at = lstEvent.FindIndex(isEarlierVersion);
        if (at >= 0)
            lstEvent[at] = evt;
        else
            lstEvent.Add(evt);
    }
}
