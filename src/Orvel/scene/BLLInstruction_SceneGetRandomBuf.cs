namespace Orvel;

public partial class BLLInstruction_SceneGetRandomBuf : BLLInstruction_Implement
{
}
