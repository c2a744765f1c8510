namespace Orvel;

public partial class BLLInstruction_SceneHideObj : BLLInstruction_Implement
{
}
