namespace Orvel;

public partial class BLLInstruction_SetTeam : BLLInstruction_Implement
{
}
