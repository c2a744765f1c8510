namespace Vorn.Desktop;

/// <summary>Tells when the system's memory is nearly used up. The runtime measures that at each collection.</summary>
sealed class MemoryWatch
{
    /// <summary>
    /// The fewest seconds between two requests to the game to release memory: it may have to load again what it
    /// releases. The first request comes no earlier either, so that the game has started by then.
    /// </summary>
    const float Rest = 120;

    int collections;
    float restUntil = Rest;

    /// <summary>True once in a while for as long as memory is short. Costs nothing between collections.</summary>
    public bool IsShort()
    {
        int now = GC.CollectionCount(0);
        if (now == collections || Clock.Real < restUntil)
            return false;

        collections = now;
        GCMemoryInfo memory = GC.GetGCMemoryInfo();
        if (memory.MemoryLoadBytes < memory.HighMemoryLoadThresholdBytes)
            return false;

        restUntil = Clock.Real + Rest;
        return true;
    }
}
