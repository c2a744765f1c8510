namespace Orvel;

public partial class BLLInstruction_TriggerClose : BLLInstruction_Implement
{
}
