namespace Orvel;

public partial class BLLInstruction_CreateSceneZone : BLLInstruction_Implement
{
}
