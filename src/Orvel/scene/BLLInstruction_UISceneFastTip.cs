namespace Orvel;

public partial class BLLInstruction_UISceneFastTip : BLLInstruction_Implement
{
}
