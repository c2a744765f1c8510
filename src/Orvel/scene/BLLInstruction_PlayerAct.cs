namespace Orvel;

public partial class BLLInstruction_PlayerAct : BLLInstruction_Implement
{
}
