namespace Orvel;

public partial class BLLInstruction_DisableSceneZone : BLLInstruction_Implement
{
}
