namespace Orvel;

/// <summary>What happens to a character that falls out of the stage.</summary>
public enum eSceneFallProc
{
    none,
    respawn_to_wp,
    npc_default,
    kill,
    respawn_to_bornpoint,
    delete,
}
