namespace Orvel;

public partial class BLLInstruction_DoScript : BLLInstruction_Implement
{
}
