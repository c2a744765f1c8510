namespace Orvel;

/// <summary>Spawns the NPCs of a placement container, except those outside the sections with a way point.</summary>
public sealed class BLLInstruction_SpawnSceneNPCPlacements : BLLInstruction_Implement
{
    public override void DoStart() => (Battle?.mGameScene as BattleScene)?.SpawnSceneNPCPlacement(Text(0), true);
}
