namespace Orvel;

public partial class BLLInstruction_KillSummoned : BLLInstruction_Implement
{
}
