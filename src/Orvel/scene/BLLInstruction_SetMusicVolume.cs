namespace Orvel;

public partial class BLLInstruction_SetMusicVolume : BLLInstruction_Implement
{
}
