namespace Orvel;

public partial class BLLInstruction_AudioEvent : BLLInstruction_Implement
{
}
