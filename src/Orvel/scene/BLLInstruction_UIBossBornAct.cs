namespace Orvel;

public partial class BLLInstruction_UIBossBornAct : BLLInstruction_Implement
{
}
