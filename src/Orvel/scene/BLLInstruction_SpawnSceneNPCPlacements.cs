namespace Orvel;

public partial class BLLInstruction_SpawnSceneNPCPlacements : BLLInstruction_Implement
{
}
