namespace Orvel;

public partial class BLLInstruction_SceneSlowMotion : BLLInstruction_Implement
{
}
