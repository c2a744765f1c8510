namespace Orvel;

public partial class BLLInstruction_ResultCalc : BLLInstruction_Implement
{
}
