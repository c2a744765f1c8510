namespace Vorn.Desktop;

/// <summary>Tells when the system's memory is nearly used up. The runtime measures that at each collection.</summary>
sealed class MemoryWatch
{
    /// <summary>
    /// Seconds before the game is asked, and asked again, to let go what it may have to load once more. By the first
    /// time it has started.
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
