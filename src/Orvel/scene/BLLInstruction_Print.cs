namespace Orvel;

public partial class BLLInstruction_Print : BLLInstruction_Implement
{
}
