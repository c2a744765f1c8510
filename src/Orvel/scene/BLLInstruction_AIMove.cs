namespace Orvel;

public partial class BLLInstruction_AIMove : BLLInstruction_Implement
{
}
