namespace Vorn.Desktop;

/// <summary>Tells when the system's memory is nearly used up. The runtime measures that at each collection.</summary>
sealed class MemoryWatch
{
    /// <summary>
    /// At least this many seconds pass before the game is first asked to release memory, and between two such requests:
    /// it may have to load again what it releases. By the first one, it has started.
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
