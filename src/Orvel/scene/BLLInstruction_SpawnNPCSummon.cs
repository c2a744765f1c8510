namespace Orvel;

public partial class BLLInstruction_SpawnNPCSummon : BLLInstruction_Implement
{
}
