namespace Orvel;

public partial class BLLInstruction_PlayerAI : BLLInstruction_Implement
{
}
