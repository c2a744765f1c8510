namespace Orvel;

public partial class BLLInstruction_ScenePlayAnimation : BLLInstruction_Implement
{
}
