namespace Orvel;

public partial class BLLInstruction_SceneShowObj : BLLInstruction_Implement
{
}
