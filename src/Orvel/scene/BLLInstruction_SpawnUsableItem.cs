namespace Orvel;

public partial class BLLInstruction_SpawnUsableItem : BLLInstruction_Implement
{
}
