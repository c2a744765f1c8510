namespace Orvel;

/// <summary>Spawns all NPCs of a placement container that stand within reach of the way.</summary>
public sealed class BLLInstruction_SpawnSceneNPCPlacements : BLLInstruction_Implement
{
    public override void DoStart() => (Battle?.mGameScene as BattleScene)?.SpawnSceneNPCPlacement(Text(0), true);
}
