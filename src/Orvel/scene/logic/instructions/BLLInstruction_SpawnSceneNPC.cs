namespace Orvel;

/// <summary>Of no effect: NPCs come with spawn_npc_summon.</summary>
public sealed class BLLInstruction_SpawnSceneNPC : BLLInstruction_Implement;
