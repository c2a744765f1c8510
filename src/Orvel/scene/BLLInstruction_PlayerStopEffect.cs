namespace Orvel;

public partial class BLLInstruction_PlayerStopEffect : BLLInstruction_Implement
{
}
