namespace Orvel;

public partial class BLLInstruction_KillAllNPC : BLLInstruction_Implement
{
}
