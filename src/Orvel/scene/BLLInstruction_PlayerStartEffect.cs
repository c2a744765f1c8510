namespace Orvel;

public partial class BLLInstruction_PlayerStartEffect : BLLInstruction_Implement
{
}
