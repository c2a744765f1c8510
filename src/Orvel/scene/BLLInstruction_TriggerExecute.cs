namespace Orvel;

public partial class BLLInstruction_TriggerExecute : BLLInstruction_Implement
{
}
