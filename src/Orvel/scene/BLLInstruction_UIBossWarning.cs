namespace Orvel;

public partial class BLLInstruction_UIBossWarning : BLLInstruction_Implement
{
}
