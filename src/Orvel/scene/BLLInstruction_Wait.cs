namespace Orvel;

public partial class BLLInstruction_Wait : BLLInstruction_Implement
{
}
