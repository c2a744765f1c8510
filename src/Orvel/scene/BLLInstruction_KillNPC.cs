namespace Orvel;

public partial class BLLInstruction_KillNPC : BLLInstruction_Implement
{
}
