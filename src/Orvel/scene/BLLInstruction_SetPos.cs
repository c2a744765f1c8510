namespace Orvel;

public partial class BLLInstruction_SetPos : BLLInstruction_Implement
{
}
