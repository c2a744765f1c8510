namespace Orvel;

/// <summary>Spawns the NPCs of a placement container that stand in a section with a way point.</summary>
public sealed class BLLInstruction_SpawnSceneNPCPlacements : BLLInstruction_Implement
{
    public override void DoStart() => (Battle?.mGameScene as BattleScene)?.SpawnSceneNPCPlacement(Text(0), true);
}
