namespace Orvel;

public partial class BLLInstruction_SpawnEffect : BLLInstruction_Implement
{
}
