namespace Orvel;

public partial class BLLInstruction_OpenSection : BLLInstruction_Implement
{
}
