namespace Orvel;

public partial class BLLInstruction_SceneFixed3Bufs : BLLInstruction_Implement
{
}
