namespace Orvel;

public partial class BLLInstruction_UISceneTip : BLLInstruction_Implement
{
}
