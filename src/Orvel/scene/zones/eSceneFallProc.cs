namespace Orvel;

/// <summary>What scripts are to do with a character that has fallen into a pit or out of the stage.</summary>
public enum eSceneFallProc
{
    none,
    respawn_to_wp,
    npc_default,
    kill,
    respawn_to_bornpoint,
    delete,
}
