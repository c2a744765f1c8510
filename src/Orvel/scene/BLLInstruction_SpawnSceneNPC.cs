namespace Orvel;

public partial class BLLInstruction_SpawnSceneNPC : BLLInstruction_Implement
{
}
