namespace Orvel;

public partial class BLLInstruction_UIShowStory : BLLInstruction_Implement
{
}
