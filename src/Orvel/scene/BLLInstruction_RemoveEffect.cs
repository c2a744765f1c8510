namespace Orvel;

public partial class BLLInstruction_RemoveEffect : BLLInstruction_Implement
{
}
