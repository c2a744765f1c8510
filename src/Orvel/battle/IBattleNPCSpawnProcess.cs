namespace Orvel;

/// <summary>Sends NPCs one after the other; its group is not cleared before all are out.</summary>
public interface IBattleNPCSpawnProcess
{
    int GetGroup();

    /// <summary>How many are still to come.</summary>
    int GetQueueCount();
    Vector3 GetPos();
}
