namespace Orvel;

public partial class BLLInstruction_MoveActToPoint : BLLInstruction_Implement
{
}
