namespace Orvel;

public partial class BLLInstruction_EnableSceneZone : BLLInstruction_Implement
{
}
