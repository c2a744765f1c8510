namespace Orvel;

public partial class BLLInstruction_ShowStartEffect : BLLInstruction_Implement
{
}
