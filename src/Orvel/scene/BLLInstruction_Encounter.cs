namespace Orvel;

public partial class BLLInstruction_Encounter : BLLInstruction_Implement
{
}
