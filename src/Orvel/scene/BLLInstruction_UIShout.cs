namespace Orvel;

public partial class BLLInstruction_UIShout : BLLInstruction_Implement
{
}
