namespace Orvel;

public partial class BLLInstruction_PlayMusic : BLLInstruction_Implement
{
}
