namespace Orvel;

public partial class BLLInstruction_UIShowMenuBtn : BLLInstruction_Implement
{
}
