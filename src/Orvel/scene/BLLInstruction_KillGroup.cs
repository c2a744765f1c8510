namespace Orvel;

public partial class BLLInstruction_KillGroup : BLLInstruction_Implement
{
}
