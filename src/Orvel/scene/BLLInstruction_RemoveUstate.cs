namespace Orvel;

public partial class BLLInstruction_RemoveUstate : BLLInstruction_Implement
{
}
