namespace Orvel;

public partial class BLLInstruction_Lose : BLLInstruction_Implement
{
}
