namespace Orvel;

public partial class BLLInstruction_SetFace : BLLInstruction_Implement
{
}
