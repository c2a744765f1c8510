namespace Orvel;

public partial class BLLInstruction_HoldLogic : BLLInstruction_Implement
{
}
