namespace Orvel;

public partial class BLLInstruction_TriggerChangeStatus : BLLInstruction_Implement
{
}
