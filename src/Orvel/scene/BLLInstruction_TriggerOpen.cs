namespace Orvel;

public partial class BLLInstruction_TriggerOpen : BLLInstruction_Implement
{
}
