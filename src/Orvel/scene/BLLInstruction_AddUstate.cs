namespace Orvel;

public partial class BLLInstruction_AddUstate : BLLInstruction_Implement
{
}
