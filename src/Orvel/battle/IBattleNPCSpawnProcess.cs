namespace Orvel;

/// <summary>
/// Something that spawns NPCs over time. Their group does not count as cleared while some are left to spawn.
/// </summary>
public interface IBattleNPCSpawnProcess
{
    int GetGroup();

    /// <summary>How many NPCs are still to be spawned.</summary>
    int GetQueueCount();
    Vector3 GetPos();
}
