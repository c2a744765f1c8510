namespace Orvel;

public partial class BLLInstruction_SpawnWeapon : BLLInstruction_Implement
{
}
