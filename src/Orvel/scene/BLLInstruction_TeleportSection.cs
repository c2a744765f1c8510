namespace Orvel;

public partial class BLLInstruction_TeleportSection : BLLInstruction_Implement
{
}
