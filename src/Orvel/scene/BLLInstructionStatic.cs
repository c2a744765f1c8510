namespace Orvel;

public static partial class BLLInstructionStatic
{
}
